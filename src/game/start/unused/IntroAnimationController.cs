namespace Orvane.SceneFlow;

/// The intro as a film: it fades in from black, and leads on half a second before the film is over.
public class IntroAnimationController : Intro
{
    const float OpeningFade = 0.5f, LeaveEarlier = 0.5f;

    [Designer] VideoPlayer introVideo;

    protected override float SkipFade => 1;

    protected override void Begin()
    {
        introVideo.Stop();
        Fade(1, 0, OpeningFade, StartIntroVideo);
    }

    void StartIntroVideo()
    {
        introVideo.Play();
        EndAfter(introVideo.Length - LeaveEarlier);
    }
}
