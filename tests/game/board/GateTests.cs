/*
 * Puts gates into a corridor and drives them by the events of a level: the end of the transition
 * closes them, the win opens an exit, and the older iron gate waits for the hero to reach the
 * board. Whether one is closed is read from a ray through the corridor, not from the gate's own
 * state. The ray covers only the place around x = 10, so the gate beside the king is judged by
 * whether it is still active.
 */
using Lavafall.Game.Tests.Characters;

namespace Lavafall.Game.Tests;

/// Gates between a floor at 0 and a ceiling at 4.
public sealed class GateTests : KingStage
{
    /// <summary>
    /// Its lower side is at 4 and it spans x from -20 to 20, so a gate at 30 has no ceiling.
    /// </summary>
    public GateTests() => TestGame.Build(new(0, 4.5f), new(40, 1));

    /// A ray along the middle of the way meets a closed gate.
    [Theory]
    [InlineData("entrance_gate", "closed closed")]
    [InlineData("exit_gate", "closed open")]
    [InlineData("entrance_door_gate", "closed closed")]
    [InlineData("exit_door_gate", "closed open")]
    public void Gates_close_when_the_board_has_come_in_and_the_way_out_opens_with_the_win(string template, string expected)
    {
        // Placed at 1.5 on purpose, not in the middle: the gate has to fit itself between floor
        // and ceiling.
        Put(template, new(10, 1.5f));
        Run(0.5f);
        Assert.Equal("open", Look());
        EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel);
        Run(1);
        var seen = Look();
        Channel("win_level").Raise();
        Run(1);
        Assert.Equal(expected, $"{seen} {Look()}");
    }

    [Fact]
    public void A_gate_fills_its_place_and_stays_as_it_was_without_a_ceiling()
    {
        var gate = Put("entrance_gate", new(10, 1.5f));
        var outside = Put("entrance_gate", new(30, 1.5f));
        Run(0.1f);
        // The middle between 0 and 4, though it was put at 1.5.
        Assert.Equal(2, gate.Transform.Position.Y, 0.01f);
        Assert.Equal(4, gate.GetComponentInChildren<SpriteRenderer>()!.Bounds.Height * 0.9f, 0.2f);          // the rest of its picture is air
        Assert.Equal((1.5f, 1f), (outside.Transform.Position.Y, outside.Transform.LocalScale.Y));
    }

    [Fact]
    public void An_exit_waits_until_all_are_chased_out()
    {
        var gate = Put("exit_gate", new(10, 1.5f)).GetComponent<ExitSlidingGate>()!;
        Run(0.1f);
        gate.SetExitGateChaseLevel();
        // In a level with a chase the ordinary call leaves the way open; only CloseWithLevelChase
        // shuts it.
        gate.Close();
        Run(1);
        Assert.Equal("open", Look());
        gate.CloseWithLevelChase();
        Run(1);
        Assert.Equal("closed", Look());
    }

    [Theory]
    [InlineData(ECharacterDieReason.PoweredUpMeleeAttack, false)]
    [InlineData(ECharacterDieReason.Kill, true)]
    public void A_king_thrown_by_a_mighty_blow_breaks_the_gate(ECharacterDieReason blow, bool stands)
    {
        // It stands to the left, in the way of the king's flight, and has to be closed before he
        // is struck.
        var gate = Put("entrance_gate", new(-2, 1.5f));
        Run(0.1f);
        EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel);
        Run(1);
        King.Lose(blow);                                  // he flies to the left
        Run(1);
        Assert.Equal(stands, gate.ActiveSelf);
    }

    /// The older kind: it has one class for both ends.
    [Fact]
    public void An_iron_gate_falls_behind_the_hero()
    {
        Put("iron_gate", new(10, 1.5f));
        Run(0.1f);
        Assert.Equal("open", Look());
        Channel("hero_reached_board").Raise();
        Run(2);
        Assert.Equal("closed", Look());
    }

    [Fact]
    public void A_broken_iron_gate_stays_out()
    {
        // Broken before the hero arrives: the event that would let it fall must not bring it back.
        Put("iron_gate", new(10, 1.5f)).GetComponent<Gate>()!.Break();
        Channel("hero_reached_board").Raise();
        Run(1);
        Assert.Equal("open", Look());
    }

    /// <summary>
    /// Runs from x = 8 to 12 at height 1 and sees only the Ground layer, so characters in the way
    /// do not count.
    /// </summary>
    static string Look() => Physics.Raycast(new(8, 1), System.Numerics.Vector2.UnitX, 4, Layers.Mask("Ground"), out _) ? "closed" : "open";
}
