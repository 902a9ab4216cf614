namespace Lavafall;

/// An archer's arrow. It sticks in the king and in a princess, and breaks on everything else. Only its first hit counts.
public sealed class ArrowArcher : Bullet, IThing
{
    /// It flies on for a moment, into what it has hit.
    const float TimeIntoKing = 0.07f, TimeIntoOthers = 0.05f;

    /// Its middle goes so near to the heart: he sits down with the blow, and its tip would stay in the air before him.
    const float FromHeart = 0.4f, SecondsToStick = 0.1f;

    [Designer] SceneObject? fxBreak;

    bool isCheckTarget, isStopped;

    Kind IThing.Is => isStopped ? Kind.Nothing : Kind.Arrow;

    protected override void CheckCollision(Collider collider)
    {
        // It hurts nobody whom it reaches through a pin or a wall, in the moment for which it flies on.
        isStopped |= Layers.Name(collider.SceneObject.Layer) is "Pin" or "Ground";
        if (isCheckTarget) return;
        isCheckTarget = true;
        PlaySoundHit();
        var target = collider.SceneObject;
        if (target.GetComponentInParent<KingCharacter>() is { } king) StopAfter(TimeIntoKing, () => Hit(king));
        else if (target.GetComponentInParent<Princess>() is { } princess) StopAfter(TimeIntoOthers, () => Hit(princess));
        else if (isStopped) Break();        // it would come out behind a wall
        else StopAfter(TimeIntoOthers, Break);
    }

    void Hit(KingCharacter king)
    {
        fxBreak!.ShowShortly();
        StickIn(king.GetComponent<KingCharacterBodyPart>()?.Body ?? king.Transform);
    }

    void Hit(Princess princess)
    {
        Transform.LeaveBehind(fxBreak!);
        StickIn(princess.Body);
    }

    void Break()
    {
        Transform.LeaveBehind(fxBreak!);
        SceneObject.SetActive(false);
    }

    void StickIn(Transform body)
    {
        var place = body.Position2D - FromHeart * Transform.Right.XY();
        Transform.Parent = body;
        Tween.LocalPosition(Transform, new(body.InverseTransformPoint(place), 0), SecondsToStick);
    }

    void StopAfter(float seconds, Action react) => After(seconds, () =>
    {
        if (fxBreak == null) return;
        rigidbody2D.Simulated = false;
        react();
    });
}
