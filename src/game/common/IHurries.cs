namespace Lavafall;

/// Gives the player no time, such as a clock or rising lava: its level has tense music.
public interface IHurries;
