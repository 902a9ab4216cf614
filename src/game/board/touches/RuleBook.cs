/*
 * Runs the rows of one kind against a touch. Follow drops what no row cares for, then takes the
 * rows from the top; Ends carries one out and says whether to stop.
 */
namespace Lavafall;

/// The rows that one kind of thing follows.
sealed class RuleBook
{
    readonly Rule[] rows;
    readonly Kind cares;

    internal RuleBook(Rule[] rows)
    {
        this.rows = rows;
        foreach (var row in rows) cares |= row.Other;
    }

    /// True when `one` is gone, or has died of it.
    internal bool Follow(Component one, SceneObject touched, Vector2 place = default)
    {
        var other = Thing.Of(touched);
        var kind = other.Is;
        if ((cares & kind) == 0) return false;
        var touch = new Touch(one, other.Whole(touched), place);
        foreach (var row in rows)
            if ((row.Other & kind) != 0 && row.When?.Invoke(touch) != false && Ends(row, touch)) return true;
        return false;
    }

    /// <summary>
    /// Stops the rows when Vanish refuses, or once Dies is carried out; Kills alone lets them go
    /// on. Vanishes and Traces need a ReactingElement as One, Turns and Dies a Figure, or the cast
    /// throws.
    /// </summary>
    static bool Ends(Rule rule, in Touch touch)
    {
        if (rule.Vanishes && !touch.As<ReactingElement>().Vanish(rule.TakesOther ? touch.Other : null)) return true;
        if (rule.TakesOther) touch.Other.SetActive(false);
        if (rule.Traces != Traces.Never)
            Leavings.Leave(rule, (rule.Vanishes ? touch.One.SceneObject : touch.Other).Transform.Position,
                touch.As<ReactingElement>().TraceChance);
        if (rule.Kills is { } death) BaseFluidCollision.InvokePlayerDieEvent(death, touch.One.SceneObject);
        // In a row with TakesOther, Then gets an Other that is already switched off.
        rule.Then?.Invoke(touch);
        if (rule.Dies is not { } end) return false;
        if (rule.Turns) touch.As<Figure>().CheckFlipWhenCollision(touch.Other);
        touch.As<Figure>().Lose(end, touch.Other);
        return true;
    }
}
