namespace Orvane.LevelSystem;

/// How the game is played now: the value of the shared level mode.
public enum LevelMode { Normal, Hard, Superman, ChessTower, Puzzle }
