namespace Orvane.SceneFlow;

/// A card that comes out of a chest face down, and turns over.
public class DrawnCardItem : GameComponent
{
    [Designer] SceneObject back, labelNew;
    [Designer] CardItem face;

    /// What a card has turned into that the player had already.
    [Designer] Text textCoins;

    public void Fly(Vector3 from, Vector3 toLocal, float time)
    {
        Transform.Position = from;
        Transform.SetScale(0.2f);
        Tween.LocalPosition(Transform, toLocal, (time, Ease.OutCubic));
        Tween.Scale(Transform, 1, time);
    }

    public void Turn(DrawnCard drawn, float time) => Tween.ScaleX(Transform, 0, time / 2).OnComplete(() =>
    {
        back.SetActive(false);
        face.SceneObject.SetActive(true);
        face.Show(drawn.Card);
        labelNew.SetActive(drawn.IsNew);
        textCoins.SceneObject.SetActive(!drawn.IsNew);
        textCoins.Value = $"+{drawn.Coins} <icon=coin>";
        Tween.ScaleX(Transform, 1, time / 2);
    });
}
