namespace Lavafall;

/// A pin that is worth something. Its knob tells how much; it can show the number once more, rising.
public sealed class PinBonus : PinNormal
{
    [Designer] TextRenderer text;
    [Designer] TextRenderer onKnob;
    [Designer] int value;
    [Designer] float offset = 1;

    public int Value => value;

    public void MoveText()
    {
        text.SceneObject.SetActive(true);
        Tween.PositionY(text.Transform, Transform.Position.Y + offset, (0.75f, Ease.OutExpo))
            .OnComplete(() => text.SceneObject.SetActive(false));
    }

    protected override void OnCreated()
    {
        text.Text = $"{value}";
        text.SceneObject.SetActive(false);
        // Upright, however its pin lies.
        var pinTurn = text.Transform.Parent?.LocalEulerAngles.Z ?? 0;
        text.Transform.LocalEulerAngles = text.Transform.LocalEulerAngles with { Z = -pinTurn };
        onKnob.Text = text.Text;
        onKnob.Transform.LocalEulerAngles = text.Transform.LocalEulerAngles;
        base.OnCreated();
    }
}
