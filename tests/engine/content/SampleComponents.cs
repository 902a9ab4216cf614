/*
 * Gives the content tests types to fill from JSON: assets, components and nested values with many
 * kinds of fields. Fields marked Designer are written in content files, while unmarked ones such
 * as Loads, Opened and Said record what happened, for the tests to read. JSON texts and expected
 * messages use these type and field names literally, so a renaming here has to be followed there.
 */
namespace Lavafall.Engine.Tests
{
    enum Motion { Still, Turning, Falling }

    /// <summary>
    /// Each value is a bit of its own, so a list in a file adds up: Left and Top make 5.
    /// </summary>
    [Flags]
    enum Sides { Left = 1, Right = 2, Top = 4 }

    class Bell : DataAsset
    {
        [Designer] public int tone;
        [Designer] public Bell? echo;
        public int Loads;
        protected internal override void WhenLoaded() => Loads++;
    }

    class Whistle : DataAsset;

    class Measure : DataAsset, INamedValue
    {
        [Designer] float value;
        public object Value => value;
    }

    /// <summary>
    /// The starting values stay where a file is silent: { "size": 4 } still has the name "calm".
    /// </summary>
    class Wave
    {
        [Designer] public string name = "calm";
        [Designer] public int size = 1;
        [Designer] public SceneObject? source;
    }

    struct Mark
    {
        [Designer] public Vector2 at;
        [Designer] public SceneObject? target;
    }

    abstract class Device : Component
    {
        /// <summary>
        /// Private and declared in the base class, yet files set it on a Gate, so loading has to
        /// look at inherited private fields too.
        /// </summary>
        [Designer] float strength = 10;
        public float Strength => strength;
    }

    interface IOpens
    {
        void Open();
    }

    class Gate : Device, IOpens
    {
        [Designer] public Gate? partner;
        [Designer] public Bell? optionalBell;
        public int Opened;
        public string Said = "";
        public float Moved;
        public void Open() => Opened++;
        public void Say(string text) => Said += text;
        public void Move(float by) => Moved += by;
        /// <summary>
        /// Throws on purpose, to show that the other calls bound to the same event still run.
        /// </summary>
        public void Fail() => throw new InvalidOperationException("stuck");
    }

    class Ringer : Component
    {
        /// <summary>
        /// Not nullable, unlike optionalBell, so content that leaves it unset is reported or filled
        /// from the wiring.
        /// </summary>
        [Designer] public Bell bell;
    }

    class Lever : Component
    {
        [Designer] public BoundCalls onPull = new();
        [Designer] public BoundCalls<float> onMove = new();
    }

    class Everything : Component
    {
        [Designer] public Motion motion;
        [Designer] public Sides sides;
        [Designer] public Vector3 place;
        [Designer] public Color color;
        [Designer] public LayerMask mask;
        [Designer] public Curve curve = new();
        /// <summary>
        /// Starts at 4, so that a null from a file can be told from a field nobody touched.
        /// </summary>
        [Designer] public float? maybe = 4;
        [Designer] public string sprite = "";
        [Designer] public Wave wave = new();
        [Designer] public Wave[] waves = [];
        [Designer] public List<SceneObject> drops = [];
        [Designer] public Dictionary<Motion, int> counts = [];
        [Designer] public Mark mark;
        [Designer] public IOpens? opener;
        [Designer] public SceneObject? template;
        [Designer] public HashSet<string> words = [];
        [Designer] public PairList pairs = new();
    }

    /// Keeps its entries in lists for designers, and in a dictionary while it plays.
    class PairList : Dictionary<string, int>, IFieldHooks
    {
        /// <summary>
        /// Entry i of keys belongs to entry i of values. Once the game plays, both may lag behind
        /// the dictionary until BeforeFieldsSaved.
        /// </summary>
        [Designer] List<string> keys = [];
        [Designer] List<int> values = [];

        public void AfterFieldsLoaded()
        {
            // Emptied first, so that entries already in the dictionary don't outlive the loaded
            // lists.
            Clear();
            for (var i = 0; i < keys.Count; i++) this[keys[i]] = values[i];
        }

        /// <summary>
        /// A dictionary lists Keys and Values in the same order, so the pairs stay matched.
        /// </summary>
        public void BeforeFieldsSaved() => (keys, values) = ([.. Keys], [.. Values]);
    }
}

namespace Lavafall.Engine.Tests.East
{
    /// <summary>
    /// Shares its short name with the class in West, so a file that says just "Twin" can't be
    /// resolved.
    /// </summary>
    class Twin : Component;
}

namespace Lavafall.Engine.Tests.West
{
    class Twin : Component;
}
