/*
 * Runs a quiz of two steps, driven by the answer indexes that arrive on two event channels. The
 * right first answer starts PutOutFires, whose sequence ends by raising displayNextStepEvent; the
 * right second one starts Heal, which ends in the win. A wrong answer in either step goes through
 * Fail to LoseByGas. Running animations are kept in sequence and tween, so that OnDestroyed can
 * stop them. Before all this, both right indexes are checked against the questions they belong to.
 */
using Extension = Orvane.SceneFlow.Extension;

namespace Lavafall;

/// The theatre burns. The first right answer puts the fires out one by one, the second heals the policeman. Any other
/// lets the gas explode, and that decides his fate.
public sealed class ChooseBurningThreater : GameComponent, IFieldHooks
{
    const float Tilt = -40, SecondsToWin = 1;

    [Designer] int winStep1Index;
    [Designer] int winStep2Index = 1;
    [Designer] ScriptableEventInt chooseObjectIndexEvent1;
    [Designer] ScriptableEventInt chooseObjectIndexEvent2;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam displayNextStepEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] Police police;
    [Designer] SceneObject bandage;
    /// The way of the bandage bends towards it.
    [Designer] Transform bandageMidPointTransform;
    [Designer] SceneObject bomb;
    /// What a wrong answer does below the bomb, by its index.
    [Designer] Dictionary<int, SceneObject> accidents1 = [];
    [Designer] Dictionary<int, SceneObject> accidents2 = [];
    [Designer] SceneObject fireExtinguisher;
    [Designer] ParticleSystem fxFireExtinguiser;
    [Designer] SceneObject renderFireExtinguiser;
    /// In the order in which they are put out.
    [Designer] SceneObject[] fxBurningBgs = [];
    [Designer] SceneObject fxHealing;
    /// What he suffers from until then.
    [Designer] SceneObject? fxSuffering;
    [Designer] SceneObject pointLight;
    [Designer] float moveBandageTime = 1;
    [Designer] float moveFireExtinguiserTime = 0.6f;
    [Designer] float offFireTime = 0.5f;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio fireExtinguishSound;
    [Designer] Audio healingSound;

    Sequence? sequence;
    Tween tween;

    /// The questions stand before this component in the template.
    void IFieldHooks.AfterFieldsLoaded()
    {
        // A right index that no answer can send would leave the level without a way to win, so
        // loading fails instead.
        CheckAnswer(winStep1Index, nameof(winStep1Index), chooseObjectIndexEvent1);
        CheckAnswer(winStep2Index, nameof(winStep2Index), chooseObjectIndexEvent2);
    }

    protected override void OnStarted()
    {
        Listen(chooseObjectIndexEvent1, OnCompleteStep1);
        Listen(chooseObjectIndexEvent2, OnCompleteStep2);
    }

    protected override void OnDestroyed()
    {
        sequence?.Stop();
        tween.Stop();
    }

    public void OnCompleteStep1(int index)
    {
        if (index == winStep1Index) PutOutFires();
        else Fail(accidents1, index);
    }

    public void OnCompleteStep2(int index)
    {
        if (index == winStep2Index) Heal();
        else Fail(accidents2, index);
    }

    /// <summary>
    /// An index without an entry in the dictionary is allowed: the accident is then null, nothing
    /// extra is shown, and the gas still explodes.
    /// </summary>
    void Fail(Dictionary<int, SceneObject> accidents, int index)
    {
        if (accidents.TryGetValue(index, out var accident)) accident.SetActive(true);
        LoseByGas(accident);
    }

    public void LoseByGas(SceneObject? accident = null)
    {
        loseLevelEvent.Blame(ELossReason.WrongAnswer, accident);
        bomb.SetActive(true);
    }

    /// <summary>
    /// Each fire takes moveFireExtinguiserTime + offFireTime, 0.6 + 0.5 = 1.1 seconds with the
    /// values above, so three fires take 3.3. The target positions are read while the sequence is
    /// built, not when the extinguisher sets out for them. Without fires, the next step is raised
    /// with no such wait.
    /// </summary>
    void PutOutFires()
    {
        fireExtinguisher.SetActive(true);
        sequence = Sequence.Create();
        foreach (var fire in fxBurningBgs)
            sequence.Chain(Tween.Position(fireExtinguisher.Transform, fire.Transform.Position, moveFireExtinguiserTime))
                .ChainCallback(Spray).ChainDelay(offFireTime).ChainCallback(() => PutOut(fire));
        sequence.ChainCallback(() =>
        {
            fireExtinguisher.FadeAway();
            displayNextStepEvent.Raise();
        });
    }

    void Spray()
    {
        renderFireExtinguiser.Transform.LocalEulerAngles = new(0, 0, Tilt);
        fxFireExtinguiser.SceneObject.SetActive(true);
        fxFireExtinguiser.Play();
        sfxPlayEvent.Raise(fireExtinguishSound);
    }

    void PutOut(SceneObject fire)
    {
        // Set upright again before the sequence moves it to the next fire; Spray tilts it anew
        // there.
        renderFireExtinguiser.Transform.LocalEulerAngles = default;
        fire.FadeAway();
        fxFireExtinguiser.Stop();
    }

    void Heal()
    {
        bandage.SetActive(true);
        // Start and bend are read once, but the policeman's centre is read at each update, so the
        // bandage still arrives on him if he moves on the way.
        var (from, bend) = (bandage.Transform.Position, bandageMidPointTransform.Position);
        tween = Tween.Custom(0, 1, moveBandageTime,
            way => bandage.Transform.Position = Extension.QuadraticLerp(from, bend, police.PositionCenter(), way), this);
        tween.OnComplete(() =>
        {
            bandage.SetActive(false);
            fxSuffering.Alive()?.SetActive(false);
            fxHealing.SetActive(true);
            sfxPlayEvent.Raise(healingSound);
            police.PlayCompleteStep1();
            // The pause takes the place of the finished flight in the same field, so OnDestroyed
            // stops whichever is running and no win is raised after that.
            tween = Tween.Delay(SecondsToWin, () =>
            {
                pointLight.SetActive(false);
                winLevelEvent.Raise();
            }, this);
        });
    }

    /// <summary>
    /// Finds the question by its channel: the one under the same root whose Answered is the very
    /// event this component listens to. Inactive ones are searched too, since a question may still
    /// be hidden at loading. The field's name is passed only for the error text.
    /// </summary>
    void CheckAnswer(int right, string field, ScriptableEventInt answered)
    {
        var question = Transform.Root.SceneObject.GetComponentsInChildren<ChooseObjectStep>(includeInactive: true)
            .Find(step => step.Answered == answered);
        if (question == null)
            throw new ArgumentException($"no question before it in the template raises the channel of {field}");
        // With two answers, 0 and 1 pass, while 2 and -1 throw.
        if (right < 0 || right >= question.Answers)
            throw new ArgumentException(
                $"{field} is {right}, but {question.Name} has {question.Answers} answers, counted from 0");
    }
}
