using System.Text.RegularExpressions;

namespace Lavafall.Game.Tests.Levels;

/// Each hand-made level, played by real taps: its solution wins, also when somebody has read the board for half a minute and
/// is in a hurry then, and its mistake loses, whatever chance does, and says why. So it is when it comes again with other
/// enemies and liquids.
public sealed class ProofTests
{
    /// Seconds between two pulls.
    const float BriskPace = 1.5f, SlowPace = 6;

    const float SecondsToRead = 30;

    static readonly string order = File.ReadAllText(Path.Combine(Checkout.Content, "levels/assets.json"));

    /// Each board where it first comes, and where it, or it with other enemies and liquids, first comes again. They take
    /// longer than all other tests together: `test.sh` lets several processes play a part each, "2/3" the second of three.
    public static TheoryData<int, int> Rounds
    {
        get
        {
            var rounds = new TheoryData<int, int>();
            var part = (Environment.GetEnvironmentVariable("LAVAFALL_PROOFS") ?? "1/1").Split('/');
            var (mine, parts, number) = (int.Parse(part[0]) - 1, int.Parse(part[1]), 0);
            var again = new HashSet<string>();
            foreach (Match line in Regex.Matches(order, """
                "Level_(\d+)": { "use": "(\w+)"
                """))
            {
                var (level, board) = (int.Parse(line.Groups[1].Value), line.Groups[2].Value);
                if (board == $"level_{level:000}")
                    for (var seed = 1; seed <= 3; seed++) Add(level, seed);
                else if (again.Add(board)) Add(level, 1);
            }
            return rounds;

            void Add(int level, int seed)
            {
                if (number++ % parts == mine) rounds.Add(level, seed);
            }
        }
    }

    /// Otherwise the rounds below leave it out.
    [Fact]
    public void A_board_first_comes_in_the_place_of_its_number()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Checkout.Content, "levels"), "level_*.json"))
        {
            var board = Path.GetFileNameWithoutExtension(file);
            Assert.Contains($$"""  "Level_{{int.Parse(board["level_".Length..])}}": { "use": "{{board}}" }""", order);
        }
    }

    [Theory, MemberData(nameof(Rounds))]
    public void The_solution_wins_and_the_mistake_loses(int level, int seed)
    {
        var (canBeLost, reason) = (true, ELossReason.Unknown);
        Assert.Equal(ELevelState.LEVEL_WIN, Play(proof =>
        {
            canBeLost = proof.CanBeLost;
            return proof.Win;
        }));
        Assert.Equal(ELevelState.LEVEL_WIN, Play(proof => proof.Win, BriskPace, isRead: seed == 1));
        if (canBeLost) Assert.Equal(ELevelState.LEVEL_LOSE, Play(proof => proof.Lose));
        if (seed != 2) return;

        // Who thinks for long may be too late for a storm, but nobody tells him that all is lost.
        if (Play(proof => proof.Win, SlowPace) == ELevelState.LEVEL_LOSE)
            Assert.False(reason is ELossReason.OnlyHarm or ELossReason.DeadEnd, $"Given up while it could be won: {reason}");

        ELevelState Play(Func<LevelProof, IReadOnlyList<ProofStep>> line, float? pace = null, bool isRead = false)
        {
            using var game = new TestGame(level, seed: seed);
            var wins = 0;
            game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventNoParam>("win_level").OnRaised += () => wins++);
            var end = ProofRound.Play(game.Driver, async () =>
            {
                if (isRead) Assert.Empty(await Onlooker.Look(SecondsToRead));
                await ProofPlayer.Play(line(game.Driver.Find<LevelProof>()), pace);
            });
            reason = Content.Asset<Round>("round").Loss.Reason;
            if (end == ELevelState.LEVEL_LOSE)
            {
                Assert.NotEqual(ELossReason.Unknown, reason);
                Assert.Equal(0, wins);                          // nobody rejoices first
            }
            return end;
        }
    }
}
