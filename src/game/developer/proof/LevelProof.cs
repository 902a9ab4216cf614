namespace Lavafall;

/// How this level is won, and how it is lost: the pins in the order in which they are pulled.
/// `--solve` shows the first line; a test plays both lines of every level.
public sealed class LevelProof : GameComponent
{
    [Designer] ProofStep[] win = [];
    [Designer] ProofStep[] lose = [];

    /// Off where nothing can go wrong; such a level has no mistake to show.
    [Designer] bool canBeLost = true;

    /// From 1, two or three pins and one fact, to 5, a machine of many parts. For the table of all levels.
    [Designer] int difficulty;

    public IReadOnlyList<ProofStep> Win => win;
    public IReadOnlyList<ProofStep> Lose => lose;
    public bool CanBeLost => canBeLost;
    public int Difficulty => difficulty;
}

/// What the player does next: he pulls a pin, cuts a rope, or touches anything else on the board or in the interface.
/// In a template just its name, or with more: { "pin": "pinLava", "wait": 1.5 }, { "pin": "joystick", "drag": [90, 0], "hold": 2 },
/// { "pin": "boulder", "taps": 30, "tapsPerSecond": 3 }, { "pin": "wheel", "drag": [3, 0], "wait": 0.6, "times": 12 }.
public sealed class ProofStep
{
    [Designer] SceneObject pin;
    [Designer] float? wait;
    [Designer] SceneObject? board;
    [Designer] float? hold;
    [Designer] Vector2? drag;
    [Designer] int? taps;
    [Designer] float? tapsPerSecond;
    [Designer] int? times;
    [Designer] bool? poorly;
    [Designer] string? swaps;

    public SceneObject Pin => pin;

    /// Seconds since the last step. Without it, the board comes to rest first.
    public float? Wait => wait;

    /// In a level of several boards, the one that has to have arrived before; the wait begins then.
    public SceneObject? Board => board;

    /// Seconds for which the finger stays down, where a drag has taken it.
    public float Hold => hold ?? 0;

    /// How far the finger slides: in units of the board, or of the interface when the thing belongs to that.
    public Vector2 Drag => drag ?? default;

    /// He taps so often, with a second's rest now and then, unless the thing goes or is covered before.
    public int Taps => taps ?? 1;
    public float TapsPerSecond => tapsPerSecond ?? 3;

    /// He does all of this so often, and waits before each.
    public int Times => times ?? 1;

    /// A board of gems is played until it has opened or the level is over: as well as somebody can, or with the poorest swaps.
    public bool Poorly => poorly ?? false;

    /// Just these, on a board of gems: "b1c1 a3b3", with columns from the left and rows from the top.
    public string? Swaps => swaps;
}
