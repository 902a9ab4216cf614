namespace Lavafall
{
    /// Makes more of the balls that fall through it, or swallows every second one.
    public sealed class SignArea : GameComponent
    {
        [Designer] TypeSignArea type;
        [Designer] int multiValue = 4;
        [Designer] SceneObject? fx;
        [Designer] Audio soundBonusCoin;
        [Designer] ScriptableEventAudio sfxPlayEvent;

        /// Also the copies, which come out here and aren't copied again.
        readonly HashSet<Ball> listObject = [];
        readonly HashSet<EBallType> odd = [];
        bool hasShown, hasLost;

        protected override void OnTriggerEnter(Collider other)
        {
            if (other.SceneObject.GetComponentInParent<Ball>() is not { } ball || !listObject.Add(ball)) return;
            if (type == TypeSignArea.PLUS) Multiply(ball);
            else if (!odd.Add(ball.Type))
            {
                odd.Remove(ball.Type);
                Swallow(ball);
            }
        }

        void Multiply(Ball ball)
        {
            for (var i = 1; i < multiValue; i++)
            {
                var copy = ball.SceneObject.Copy(ball.Transform.Parent).GetComponent<Ball>()!;
                listObject.Add(copy);
                copy.Rig.Velocity = ball.Rig.Velocity;
            }
            if (hasShown) return;
            hasShown = true;
            sfxPlayEvent.Raise(soundBonusCoin);
            fx.Alive()?.SetActive(true);
        }

        void Swallow(Ball ball)
        {
            ball.SceneObject.SetActive(false);
            ball.LostBy = ELossReason.CoinsDivided;
            if (!hasLost) ball.BallOutSide();
            hasLost = true;
        }
    }
}

namespace Orvane.SceneFlow
{
    public enum TypeSignArea { PLUS, MINUS }
}
