/*
 * Plays the outcome of a pick, from the click to the win or loss event. ChooseCard locks the
 * cards, turns them and compares the picked one with isJokerWanted. Win is called only when the
 * reveal is over, while Lose is called at once and waits inside its own sequence. That sequence
 * and the laugh go into fields shared with the dealing half, whose OnDestroyed stops them.
 */
namespace Lavafall;

// The player has picked a card: it is turned over before his eyes, and the level ends.
public sealed partial class CardController
{
    const float PickedSize = 0.7f, OtherSize = 0.5f;
    const float SecondsToHand = 0.6f, HandArc = 2, SecondsToPocket = 0.3f;
    /// Around the enemy's arrival.
    const float BlowBefore = 0.2f, DeathAfter = 0.5f;

    [Designer] Text textWin;
    [Designer] Image dangerVignetteImage;
    [Designer] EnemyCharater enemy;
    [Designer] PlayerLevelNormal player;
    /// Where he strikes.
    [Designer] Transform enemyAttackTransform;
    [Designer] float timeEnemyMove = 2;
    [Designer] float timeScaleIn = 0.4f;
    [Designer] float timeDelayFlipChoose = 0.5f;
    [Designer] float timeDelayFlipNoChoose = 0.2f;
    /// From the turned card to the end.
    [Designer] float timeDelayDisappear = 0.2f;
    [Designer] Audio JesterLaughSound;
    [Designer] Audio winCardSound;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam showBloodEffectScreenEvent;

    public void ChooseCard(CardJokerItem item)
    {
        userStartPlayEvent.Raise();
        Show(textPickCard, false);
        // Move keeps cardItems in table order, so the index is the card's present place from the
        // left. Picked 0 gives direction 1 for all three, picked 2 gives -1, and picked 1 gives
        // -1, 0 and 1.
        var (picked, middle) = (Array.IndexOf(cardItems, item), Cards / 2);
        for (var i = 0; i < Cards; i++)
        {
            var card = cardItems[i];
            // All are locked, so that a second click can't start a second outcome.
            card.SetCanClick(false);
            // All make room on the other side of the picked one; around the middle one they step back.
            var direction = Math.Sign(picked == middle ? i - middle : middle - picked);
            // ScaleObject also stores the size that Flip starts from and returns to, so it has to
            // run before the turn.
            card.ScaleObject(direction, card == item ? PickedSize : OtherSize, timeScaleIn);
            After(timeScaleIn + (card == item ? timeDelayFlipChoose : timeDelayFlipNoChoose), () =>
            {
                sfxPlay.Raise(flipCardSound);
                card.Flip(timeFlip / 2);
            });
        }
        // Timed by the picked card, which turns later than the others: 0.4 + 0.5 + 0.6 + 0.2 = 1.7
        // seconds with the values above.
        var secondsToOutcome = timeScaleIn + timeDelayFlipChoose + timeFlip + timeDelayDisappear;
        if (item.IsJokerCard != isJokerWanted) Lose(secondsToOutcome);
        else After(secondsToOutcome, () => Win(item));
    }

    public void PlayVignetteEffect()
    {
        dangerVignetteImage.Color = dangerVignetteImage.Color with { A = 0 };
        Show(dangerVignetteImage, true);
        Tween.Alpha(dangerVignetteImage, 1, new(1) { Cycles = 2, CycleMode = CycleMode.Yoyo })
            .OnComplete(() => Show(dangerVignetteImage, false));
    }

    void Win(CardJokerItem item)
    {
        Show(textWin, true);
        foreach (var card in cardItems)
            if (card != item) card.Disappear();
        sfxPlay.Raise(winCardSound);
        player.AnimationController.PlayCollectClue();
        // The win is raised only when the card has reached the hand.
        item.MoveToTransform(player.LeftHand(), HandArc, SecondsToHand, scale: 1, () =>
        {
            winLevelEvent.Raise();
            Show(textWin, false);
            item.Vanish(SecondsToPocket);
        });
    }

    void Lose(float secondsToOutcome)
    {
        sequence?.Stop();
        laugh = sfxPlay.Raise(JesterLaughSound);
        PlayVignetteEffect();
        sequence = Sequence.Create().ChainDelay(secondsToOutcome).ChainCallback(() =>
        {
            foreach (var card in cardItems) card.Disappear();
            enemy.Run();
        });
        // The grouped delays run beside the walk: with timeEnemyMove at 2, the blow falls at 1.8
        // seconds, the blood shows at 2 and the player loses at 2.5, counted from enemy.Run.
        sequence.Chain(Tween.LocalPosition(enemy.Transform, enemyAttackTransform.Position, timeEnemyMove))
            .Group(Tween.Delay(timeEnemyMove - BlowBefore, () => enemy.Attack(player.SceneObject)))
            .Group(Tween.Delay(timeEnemyMove, showBloodEffectScreenEvent.Raise))
            .Group(Tween.Delay(timeEnemyMove + DeathAfter, () =>
            {
                loseLevelEvent.Blame(ELossReason.Joker, SceneObject);
                player.Lose(ECharacterDieReason.Normal);
            }));
    }
}
