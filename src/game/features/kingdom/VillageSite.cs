namespace Orvane.SceneFlow;

/// The place of a building, which the player can tap.
public class VillageSite : GameComponent
{
    [Designer] Image picture;
    [Designer] Button button;

    /// And embers, over a ruin.
    [Designer] SceneObject smoke;

    /// "2/3" and the price of the next one, where the player builds.
    [Designer] SceneObject steps;
    [Designer] Text textSteps;

    /// How high the plot is, and each step but the last in the tallest of all lands.
    [Designer] float[] heights = [];

    public Button Button => button;

    public Vector3 TopAt(int level) => new(((UIRect)Transform).TransformPoint(new Vector2(0, heights[level])), 0);

    public void Show(Sprite look, bool isRuin = false)
    {
        picture.Sprite = look;
        smoke.SetActive(isRuin);
    }

    public void ShowSteps(VillageBuildingData building)
    {
        steps.SetActive(true);
        textSteps.Value = $"{building.Level}/{building.ListBuildingUpgradeData.Length}"
            + (building.Next is { } next ? $"  <icon=coin> {next.price}" : "");
    }

    /// What is new grows out of the ground.
    public void Rise()
    {
        picture.Transform.LocalScale = new(1, 0.2f, 1);
        Tween.Scale(picture.Transform, 1, new(0.5f) { Ease = Ease.OutBack });
    }

    public void Shake() => Tween.ShakePosition(picture.Transform, new(0.15f, 0, 0));
}
