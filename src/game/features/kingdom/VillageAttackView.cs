/*
 * Runs the attack on a rival's village and keeps the screen in step with the `VillageNeighbour` it
 * holds. `Show` wires the buttons and calls `Visit`, which stores the neighbour and redraws
 * through `Refresh`. A tap reaches `Throw`, where `VillageAttack` settles the result before the
 * bomb takes off; `Land` then plays the outcome and redraws. Once the village is ruined, `GoOn`
 * brings the next one.
 */
namespace Orvane.SceneFlow;

/// An attack: the player taps what his bomb shall hit. A shield that catches it is seen, large. Without bombs, the panel
/// tells where they come from.
public class VillageAttackView : GameComponent
{
    const float FlightTime = 0.45f, FlightHeight = 500, ShieldPop = 0.25f, ShieldTime = 1.6f, TimeToRead = 4;

    [Designer] VillageScene scene;
    [Designer] Image avatar;
    [Designer] Text textName;

    /// What a bomb brings, also from who has nothing.
    [Designer] LocaleTextComponent textPoints;
    [Designer] SceneObject[] shields;
    [Designer] SceneObject hint, razed, noBombs;
    [Designer] LocaleText ruinText;

    /// Of whose village lies in ruins.
    [Designer] LocaleText[] threats;
    [Designer] Button buttonNext, buttonChest, buttonWays;
    [Designer] ResourceWays waysToBombs;

    /// Flies from where it lies.
    [Designer] UIRect bomb;
    [Designer] ParticleSystem explosion, shieldSparks;

    /// Comes over the building.
    [Designer] SceneObject catchingShield;

    [Designer] VillageAttack villageAttack;
    [Designer] VillageChest villageChest;
    [Designer] Home home;
    [Designer] string popupVillageChestOpen = "VillageChestOpenPopup";
    [Designer] ScriptableEventNoParam updateResourcePointKingdomEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundExplosion, soundBlocked;

    VillageNeighbour neighbour;
    Vector2 bombPlace;
    Tween flight;

    public void Show()
    {
        SceneObject.SetActive(true);
        // Where the bomb rests. The flight moves it away, and `Land` puts it back here.
        bombPlace = bomb.AnchoredPosition;
        scene.WhenTapped(Throw);
        buttonNext.OnClick.Add(() => GoOn().Forget());
        buttonChest.OnClick.Add(GoToChest);
        buttonWays.OnClick.Add(() => waysToBombs.Open());
        textPoints.UpdateArgs($"{VillageAttack.Points}");
        Visit(villageAttack.Neighbour);
    }

    async Task GoOn()
    {
        // Gives another village only once this one is ruined or the day has changed. Its pictures
        // are prepared before `Visit` draws them, and the view may be gone by then.
        var next = villageAttack.Neighbour;
        await Preparation.Of(next.Pictures);
        if (this != null) Visit(next);
    }

    void Visit(VillageNeighbour next)
    {
        neighbour = next;
        (textName.Value, avatar.Sprite) = (neighbour.Name, neighbour.Avatar.icon);
        Refresh();
    }

    void Refresh()
    {
        scene.Show(neighbour);
        // With one shield left, only the first picture stays on.
        for (var i = 0; i < shields.Length; i++) shields[i].SetActive(i < neighbour.Shields);
        var (isRuined, hasBombs) = (neighbour.IsRuined, UserData.GetCurrentBomb() > 0);
        buttonNext.SceneObject.SetActive(isRuined && hasBombs);
        hint.SetActive(!isRuined && hasBombs);
        razed.SetActive(isRuined);
        noBombs.SetActive(!hasBombs);
        bomb.SceneObject.SetActive(!isRuined && hasBombs);
        buttonChest.SceneObject.SetActive(villageChest.IsReady);
        buttonWays.SceneObject.SetActive(!villageChest.IsReady);
    }

    /// It counts at once; what the player sees then may be interrupted.
    void Throw(int building)
    {
        // One bomb at a time: a second tap would spend another and pull the same picture onto a
        // new path.
        if (flight.IsAlive) return;
        var result = villageAttack.Throw(neighbour, building);
        if (result == VillageThrow.None)
        {
            // `None` means no bomb or a ruin. The hint is on only if `Refresh` found bombs, so the
            // tap must have met a ruin.
            if (hint.ActiveSelf) AnswerBubble.Say(scene.Sites[building].Button.Transform, ruinText.Value!);
            return;
        }
        // The hit has already been counted, so this is the look after it, the ruin if the bomb got
        // through. It is prepared during the flight.
        Preparation.Of(neighbour.LookOf(building)).Forget();
        var (from, to) = (bomb.Position, scene.Sites[building].Button.Transform.Position);
        flight = Tween.Custom(0, 1, new(FlightTime) { Ease = Ease.Linear }, way =>
        {
            bomb.Position = Vector3.Lerp(from, to, way);
            // An arc on top of the straight line: 0 at both ends, 375 at a quarter of the way, 500
            // in the middle. The position is set anew before it, so the heights don't add up.
            bomb.AnchoredPosition += new Vector2(0, FlightHeight * 4 * way * (1 - way));
        }, bomb).OnComplete(() => Land(building, result));
    }

    void Land(int building, VillageThrow result)
    {
        var isHit = result == VillageThrow.Hit;
        sfxPlayEvent.Play(isHit ? soundExplosion : soundBlocked);
        scene.Play(isHit ? explosion : shieldSparks, building);
        scene.Sites[building].Shake();
        if (!isHit) ShowShield(scene.Sites[building].Button.Transform.Position);
        bomb.AnchoredPosition = bombPlace;
        if (isHit) updateResourcePointKingdomEvent.Raise();
        // Only now does the scene show what `Throw` has changed, so nothing falls before the bomb
        // lands.
        Refresh();
        if (neighbour.IsRuined) AnswerBubble.Say(avatar.Transform, threats.PickRandom()!.Value!, TimeToRead);
    }

    void ShowShield(Vector3 place)
    {
        var shield = catchingShield.Transform;
        shield.Position = place;
        shield.SetScale(0.2f);
        catchingShield.SetActive(true);
        Tween.Scale(shield, 1, new(ShieldPop) { Ease = Ease.OutBack });
        // Counts from the start of the pop, not its end: 1.6 less 0.25 leaves 1.35 at full size.
        After(ShieldTime, () => catchingShield.SetActive(false));
    }

    void GoToChest()
    {
        home.Show(popupVillageChestOpen);
        // Needs a `VillageView` above this component.
        SceneObject.GetComponentInParent<UI.VillageView>()!.CloseByPlayer();
    }
}
