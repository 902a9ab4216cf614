namespace Orvane.SceneFlow;

/// The face of a contestant in the tower: it stands on a platform, jumps to the next one, or falls.
public class ChessTowerBot : GameComponent
{
    const float TimeToFade = 1;

    [Designer] Image render, frameRender;

    /// Over the face of the player.
    [Designer] CanvasGroup? dressed;

    /// How high a jump goes.
    [Designer] float jumOffset = 300;
    [Designer] float timeScale = 0.2f;

    UIRect Place => (UIRect)Transform;

    public void Wear(AvatarUnit avatar) => (render.Sprite, frameRender.Sprite) = (avatar.icon, avatar.frame);

    public void PopIn()
    {
        Transform.LocalScale = Vector3.Zero;
        Tween.Scale(Transform, 1, new(timeScale) { Ease = Ease.OutBack });
    }

    public void StandOn(Vector2 place) => Place.AnchoredPosition = place;

    public void JumpTo(Vector2 place, float seconds) => Fly(place, jumOffset, seconds);

    /// Tumbles off, pale and fading.
    public void FallTo(Vector2 place, float seconds)
    {
        Fly(place, jumOffset * 0.3f, seconds);
        var turn = place.X > Place.AnchoredPosition.X ? -200 : 200;
        Tween.Custom(0, turn, seconds, angle => Transform.Turn = angle, this);
    }

    public void Fade(float delay = 0)
    {
        if (dressed != null) Tween.Alpha(dressed, 0, new(TimeToFade) { StartDelay = delay });
        foreach (var picture in (Image[])[render, frameRender])
        {
            picture.Grey = true;
            Tween.Material(picture.Material, "_DissolveAmount", 1, new(TimeToFade) { StartDelay = delay });
        }
    }

    /// In an arc whose control point lies above the start.
    void Fly(Vector2 end, float height, float seconds)
    {
        var start = Place.AnchoredPosition;
        var top = start + new Vector2(0, height);
        Tween.Custom(0, 1, seconds, t => Place.AnchoredPosition =
            Vector2.Lerp(Vector2.Lerp(start, top, t), Vector2.Lerp(top, end, t), t), this);
    }
}
