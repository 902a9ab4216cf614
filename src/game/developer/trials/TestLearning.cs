/*
 * Plays animations on test objects, one at a time. OnCreated records where the text and the UI
 * object rest and how large the test object is; each public test method calls Rest, which puts all
 * that back, and then hands the work to AnimationUtil. The methods share _tweens, so that the next
 * Rest can stop what an earlier one has left in it.
 */
namespace Lavafall.Trials;

/// Buttons for the movements of `AnimationUtil`. Each begins where its thing rests, also when it is pressed again
/// before the last one is over.
public class TestLearning : GameComponent
{
    const float Growth = 1.1f, HalfSize = 0.5f;

    [Designer] Button ShowDamageButton;
    [Designer] Text damageText;
    [Designer] Transform testObject;
    [Designer] UIRect testObjectUI;
    [Designer] float animationDuration, vibrateAltitudeMultiplier;
    [Designer] int numberVibrateCycle;

    readonly List<Tween> _tweens = [];
    Vector3 homeOfText, homeOfObject, sizeOfObject;

    protected override void OnCreated()
    {
        ShowDamageButton.OnClick.Add(TestVibrateAnimation);
        damageText.SceneObject.SetActive(false);
        (homeOfText, homeOfObject) = (damageText.Transform.LocalPosition, testObjectUI.LocalPosition);
        sizeOfObject = testObject.LocalScale;
    }

    public void ShowDamage()
    {
        Rest();
        AnimationUtil.ShowDamage(damageText, _tweens);
    }

    public void TestScaleUpDown()
    {
        Rest();
        AnimationUtil.ScaleUpDown(testObject, Growth, animationDuration);
    }

    public void TestTweenScale()
    {
        Rest();
        AnimationUtil.TweenScale(testObject, HalfSize, animationDuration, _tweens);
    }

    public void TestVibrateAnimation()
    {
        Rest();
        StartRoutine(AnimationUtil.Vibrate(testObjectUI, numberVibrateCycle, vibrateAltitudeMultiplier,
            animationDuration, _tweens));
    }

    void Rest()
    {
        // Routines go first: the one of Vibrate holds _tweens and could otherwise go on using the
        // list after it is cleared.
        StopAllRoutines();
        foreach (var tween in _tweens) tween.Stop();
        _tweens.Clear();
        // ScaleUpDown gets no list, so what it started is stopped by its target.
        Tween.StopAll(testObject);
        (damageText.Transform.LocalPosition, testObjectUI.LocalPosition) = (homeOfText, homeOfObject);
        testObject.LocalScale = sizeOfObject;
        damageText.SceneObject.SetActive(false);
    }
}
