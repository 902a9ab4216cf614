namespace Lavafall
{
    /// Makes more of the balls and drops that fall through it, or swallows every second one.
    public sealed class SignArea : GameComponent
    {
        [Designer] TypeSignArea type;
        [Designer] int multiValue = 4;
        [Designer] SceneObject? fx;
        [Designer] Audio soundBonusCoin;
        [Designer] ScriptableEventAudio sfxPlayEvent;

        /// Also the copies, which come out here and aren't copied again.
        readonly HashSet<SceneObject> passed = [];
        readonly HashSet<EBallType> odd = [];
        bool hasShown, hasLost;

        protected override void OnTriggerEnter(Collider other)
        {
            var ball = other.SceneObject.GetComponentInParent<Ball>();
            if ((ball?.SceneObject ?? other.SceneObject.GetComponent<BaseFluidCollision>()?.SceneObject) is not { } thing || !passed.Add(thing)) return;
            var kind = ball?.Type ?? thing.Need<BaseFluidCollision>().GetFluidType();
            if (type == TypeSignArea.PLUS) Multiply(thing);
            else if (!odd.Add(kind))
            {
                odd.Remove(kind);
                thing.SetActive(false);
                if (ball != null) Lose(ball);
            }
        }

        void Multiply(SceneObject thing)
        {
            for (var i = 1; i < multiValue; i++)
            {
                var copy = thing.Copy(thing.Transform.Parent);
                passed.Add(copy);
                copy.Need<RigidBody>().Velocity = thing.Need<RigidBody>().Velocity;
            }
            if (hasShown) return;
            hasShown = true;
            sfxPlayEvent.Raise(soundBonusCoin);
            fx.Alive()?.SetActive(true);
        }

        void Lose(Ball ball)
        {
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
