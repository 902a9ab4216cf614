namespace Lavafall;

/// The flash when the detective takes a photo.
public sealed class DetectiveCamera : GameComponent
{
    [Designer] ScriptableEventNoParam takePhotoEvent;
    [Designer] SceneObject _takePhotoAnimator;

    protected override void OnEnabled() => Listen(takePhotoEvent, TakePhoto);

    void TakePhoto() => _takePhotoAnimator.SetActive(true);
}
