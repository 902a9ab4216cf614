namespace Orvane.Component
{
    /// What somebody's eyes can see: a target to attack, or an item to pick up.
    public interface IObjectChecker
    {
        SceneObject CheckedObject { get; }
        Vector3 Position { get; }

        /// A completed object is invisible, such as an item already taken.
        bool IsCompleted { get; set; }

        /// The middle of its picture, where hits show.
        Vector3 CenterPosition { get; }
    }
}

namespace Lavafall
{
    /// Whom a blow can hurt.
    public interface ITakeDame
    {
        ETypeAttackCharacter TypeAttackCharacter();
        void TakeDameFromAttack(ECharacterDieReason typeDie, SceneObject by);
        bool IsRight();
        void Flip();
    }

    /// Whom a swallowing enemy can take.
    public interface ISwallow
    {
        void HandleOnSwallowed(SceneObject by);
    }
}
