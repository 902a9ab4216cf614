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

    internal void Follow(Component one, SceneObject other, Vector2 place)
    {
        var met = Role.Of(other);
        if ((cares & met.Is) == 0) return;
        var touch = new Touch(one, met.Owner, place);
        foreach (var row in rows)
            if ((row.Other & met.Is) != 0 && row.When?.Invoke(touch) != false && !Follow(row, touch)) return;
    }

    internal ECharacterDieReason? DeathBy(Component one, SceneObject other)
    {
        var met = Role.Of(other);
        if ((cares & met.Is) == 0) return null;
        foreach (var row in rows)
            if ((row.Other & met.Is) != 0 && row.When?.Invoke(new(one, other, default)) != false) return row.Dies;
        return null;
    }

    /// False when nothing more can happen in this contact.
    static bool Follow(Rule rule, in Touch touch)
    {
        if (rule.Vanishes && !((ReactingElement)touch.One).Vanish(rule.TakesOther ? touch.Other : null)) return false;
        if (rule.TakesOther) touch.Other.SetActive(false);
        if (rule.Traces != Traces.Never)
            Leavings.Leave(rule, (rule.Vanishes ? touch.One.SceneObject : touch.Other).Transform.Position,
                ((ReactingElement)touch.One).TraceChance);
        if (rule.Kills is { } death) BaseFluidCollision.InvokePlayerDieEvent(death);
        rule.Then?.Invoke(touch);
        return true;
    }
}
