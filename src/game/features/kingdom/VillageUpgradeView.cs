namespace Orvane.SceneFlow;

/// Building: a tap on a plot or a building shows its next step and the price. With the last step of all, the village is
/// complete, and its chest comes.
public class VillageUpgradeView : GameComponent
{
    const float TimeToPay = 0.62f;
    const string LitStep = "#FFD75A";

    [Designer] VillageScene scene;
    [Designer] LocaleTextComponent title;

    /// What the last building brings.
    [Designer] SceneObject prize;
    [Designer] LocaleTextComponent textPrize;

    /// Over the chosen building.
    [Designer] Transform arrow;

    /// What can be built there, and what stands when nothing can.
    [Designer] SceneObject offer, complete;
    [Designer] Image nextLook;
    [Designer] CurrencyButtonStatus buttonBuild;

    /// What each of its steps costs. The next one is lit.
    [Designer] Text textSteps;
    [Designer] ParticleSystem dust, light;

    /// Coins that fly from the counter to the place that attracts them.
    [Designer] ParticleSystem price;
    [Designer] ForceField placeOfPrice;
    [Designer] Celebration celebration;
    [Designer] string popupChestReward = "ChestRewardPopup";

    [Designer] KingdomContainer kingdomContainer;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundBuild, soundComplete;

    VillageData village;
    Action completed;
    int chosen;

    /// `completed` is called when the player has taken the chest of the complete village.
    public void Show(VillageData village, Action completed)
    {
        (this.village, this.completed) = (village, completed);
        SceneObject.SetActive(true);
        KingdomContainer.IsKnown = true;
        title.Variable = village.VillageName;
        textPrize.UpdateArgs($"{village.completionCoins}");
        scene.WhenTapped(Choose);
        buttonBuild.GetComponent<Button>()!.OnClick.Add(Build);
        price.ExternalForces.Enabled = true;
        price.ExternalForces.AddInfluence(placeOfPrice);
        scene.Show(village);
        Choose(village.Cheapest());
        PrepareNext();
    }

    /// Whatever the player may choose, and what is offered right after it.
    void PrepareNext()
    {
        var next = new List<Sprite>();
        foreach (var building in village.ListBuilding)
            for (var level = building.Level + 1; level <= building.Level + 2; level++)
                if (building.LookAt(level) is { } look) next.Add(look);
        Preparation.Of(next).Forget();
    }

    void Choose(int building)
    {
        chosen = building;
        var next = village.ListBuilding[building].Next;
        offer.SetActive(next != null);
        complete.SetActive(village.IsMaxFullItem);
        prize.SetActive(!village.IsMaxFullItem);
        arrow.SceneObject.SetActive(next != null);
        if (next == null) return;
        arrow.Position = scene.Sites[building].TopAt(village.ListBuilding[building].Level);
        nextLook.Sprite = next.picture;
        buttonBuild.Setup(next.price);
        textSteps.Value = string.Join("  ›  ", Array.ConvertAll(village.ListBuilding[building].ListBuildingUpgradeData,
            step => step == next ? $"<color={LitStep}>{step.price}</color>" : $"{step.price}"));
    }

    void Build()
    {
        if (!kingdomContainer.Build(village, village.ListBuilding[chosen])) return;
        placeOfPrice.Transform.Position = scene.Sites[chosen].Button.Transform.Position;
        price.Play();
        var building = chosen;
        After(TimeToPay, () => Raise(building));
        PrepareNext();
        Choose(village.ListBuilding[chosen].IsMaxLevel ? village.Cheapest() : chosen);
        if (village.IsMaxFullItem) Celebrate();
    }

    /// It is paid for already; the coins have arrived there.
    void Raise(int building)
    {
        sfxPlayEvent.Play(soundBuild);
        scene.Show(village);
        scene.Sites[building].Rise();
        scene.Play(dust, building);
        scene.Play(light, building);
    }

    void Celebrate()
    {
        sfxPlayEvent.Play(soundComplete);
        celebration.Begin(() => PopupContainer.Main.PushWhenFree<ChestRewardPopup>(
            popupChestReward, chest => chest.View.ActionClose = completed).Forget());
    }
}
