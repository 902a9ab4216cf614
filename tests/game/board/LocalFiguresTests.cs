/*
 * Checks in four levels that the ogres in the level's template share one look, by gathering the
 * asset ids of their skeletal animations into a set that must hold just the expected id.
 */
namespace Lavafall.Game.Tests;

public sealed class LocalFiguresTests
{
    /// Wherever he stands in the level's file, and whatever he does there.
    [Fact]
    public void An_ogre_looks_as_ogres_do_in_his_land()
    {
        using var game = new TestGame(level: 1);
        foreach (var (level, look) in (ReadOnlySpan<(string, string)>)
            [("Level_17", "ogre_rig"), ("Level_28", "ogre_of_crystal_rig"), ("Level_152", "ogre_of_desert_rig"), ("Level_59", "ogre_of_treasury_rig")])
            Assert.Equal([look], new HashSet<string>(Ogres(level)));

        static IEnumerable<string> Ogres(string level)
        {
            // Hidden figures count too. A template without an ogre gives an empty set, which fails
            // as well.
            foreach (var figure in Content.Template(level).GetComponentsInChildren<SkeletalAnimation>(includeInactive: true))
                if (figure.Asset.Id.StartsWith("ogre", StringComparison.Ordinal)) yield return figure.Asset.Id;
        }
    }
}
