namespace Lavafall
{
    /// Makes more of the balls and drops that fall through it, or swallows every second one.
    public sealed class SignArea : GameComponent
    {
        /// What is to be eaten comes out to both sides, and so far apart: it would be a column.
        const float Aside = 0.25f, Below = 0.55f;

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
            if (type == TypeSignArea.PLUS) Multiply(thing, isBig: kind == EBallType.Rock, isSpread: kind == EBallType.Food);
            else if (!odd.Add(kind))
            {
                odd.Remove(kind);
                thing.SetActive(false);
                if (ball != null) Lose(ball);
            }
        }

        void Multiply(SceneObject thing, bool isBig, bool isSpread)
        {
            var (place, velocity) = (thing.Transform.Position, thing.Need<RigidBody>().Velocity);
            var room = isBig ? thing.Need<Collider>().Bounds.Size.Y / velocity.Length() : 0;
            for (var i = 1; i < multiValue; i++)
            {
                var copy = thing.Copy(thing.Transform.Parent);
                passed.Add(copy);
                var apart = isSpread ? new Vector3(i % 2 == 0 ? Aside : -Aside, -Below * i, 0) : default;
                copy.SetActive(!isBig);
                if (isBig) After(i * room, ComeOut);
                else ComeOut();

                // What is big comes out one after the other, or all would lie half inside each other.
                void ComeOut()
                {
                    copy.SetActive(true);
                    copy.Transform.Position = place + apart;
                    copy.Need<RigidBody>().Velocity = velocity;
                }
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
