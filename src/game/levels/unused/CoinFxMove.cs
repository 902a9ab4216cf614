namespace Orvane.SceneFlow;

/// Coins that stream from one place to another.
public class CoinFxMove : GameComponent
{
    [Designer] ParticleSystem coinfly;

    /// Draws the coins to itself.
    [Designer] SceneObject TargetCoin;

    public void MoveCoinToBGProgress(Vector3 start, Vector3 target)
    {
        TargetCoin.Transform.Position = target;
        coinfly.Transform.Position = start;
        coinfly.SceneObject.SetActive(true);
        coinfly.Play();
    }

    protected override void OnCreated() => coinfly.SceneObject.SetActive(false);
}
