namespace Lavafall;

/// The puppy of a scripted level.
public sealed class ColliePuppy : HeroCharacter;

/// The puppy of a board of pins. Acid is too much for him.
public class ColliePuppy2 : BoardHero;
