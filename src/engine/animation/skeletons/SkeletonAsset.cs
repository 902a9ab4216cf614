using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Animation;

/// A character or prop that moves, as designers describe it: the drawing, the clips that it plays, and its skins.
public sealed class SkeletonAsset : DataAsset
{
    [Designer] readonly Sprite picture;

    /// Files of `art/clips`, later ones on top. Without any, the parts of the drawing tell the kind of figure.
    [Designer] readonly string[] clips = [];

    /// Further names for some of the clips: { "Idle": "idle" }.
    [Designer] readonly Dictionary<string, string> names = [];
    [Designer] readonly SkinDesign[] skins = [];

    /// What others wear as well; it lies over his own.
    [Designer] readonly SkinSet? clothes;

    /// Moves what skins bring and another head was made for, in units of the drawing: { "hat": [-8, 2] }.
    [Designer] readonly Dictionary<string, Vector2> fitting = [];

    [PerGame] static ClipLibrary? clipFiles;
    SkeletonData? data;

    public SkeletonAsset() { }
    internal Sprite Picture => picture;

    internal SkeletonAsset(Sprite picture, string[] clips, params SkinDesign[] skins) =>
        (Id, this.picture, this.clips, this.skins) = (picture.Name, picture, clips, skins);

    /// Read when the first figure of this kind appears.
    public SkeletonData Data => data ??= Load(Runtime.Current.Options.ContentFolder);

    /// On a fresh installation his pictures are made when he is needed.
    protected internal override void ReadAhead(string contentFolder)
    {
        if (picture.IsAtHand && AllSkins.TrueForAll(static skin => Array.TrueForAll(skin.Wear, static worn => worn.IsAtHand)))
            data ??= Load(contentFolder);
    }

    List<SkinDesign> AllSkins => [.. skins, .. clothes?.Skins ?? []];

    SkeletonData Load(string contentFolder) => Load(clipFiles ??= new(Path.Combine(contentFolder, "art", "clips")));

    internal SkeletonData Load(ClipLibrary files)
    {
        var known = files.Clips(clips.Length > 0 ? clips : [KindOf(picture)]);
        foreach (var (name, clip) in names)
            known[name] = known.GetValueOrDefault(clip) ?? throw new InvalidDataException(
                $"{Id}: there is no clip \"{clip}\" to be called \"{name}\"{NearestName.Hint(clip, known.Keys)}.");
        return SkeletonBuilder.Build(Id, picture, AllSkins, fitting, known);
    }

    static string KindOf(Sprite figure) =>
        figure.Part("body") != null ? "blob"
        : figure.Part("wing_near") != null ? figure.Part("leg_front_near") != null ? "dragon" : "flyer"
        : figure.Part("leg_front_near") != null ? "quadruped"
        : "biped";
}
