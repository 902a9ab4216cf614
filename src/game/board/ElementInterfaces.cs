namespace Orvane.Component
{
    /// What a laser beam kills.
    public interface ILaserChecker
    {
        void MeetLaser(SceneObject laser);

        /// The kill effect is placed here.
        SceneObject GameObj { get; }
    }

    /// What a door or a portal may move.
    public interface ITeleport
    {
        SceneObject TeleportObject { get; }

        /// `time` is how long the way in lasts; 0 for doors.
        void PrepareTeleport(ETypeTeleport eType, float time);

        /// It has arrived; `time` is how long the way out lasts.
        void FinishTeleport(ETypeTeleport eType, float time, ETypePortalDirection eTypePortalDirection);
    }
}

namespace Lavafall
{
    /// What feels a blast.
    public interface IBomber
    {
        /// Stands for the whole thing; the blast aims at its place.
        SceneObject GameObj { get; }

        /// Caught by the blast.
        void Explode();

        /// Caught by that of `bomb`, for those who tell what it was.
        void Explode(SceneObject bomb) => Explode();

        /// Near enough to be pushed away from the centre.
        void Vibrate(Vector3 center, float force);
    }

    /// Marks what destroys.
    public interface IHavoc;

    /// What element something is, so that drops and items react without knowing each other's classes.
    public interface IFluid
    {
        EBallType GetFluidType();

        /// Runs this element's own rules against the other object.
        void HandleOnCollision(SceneObject other);
    }

    /// Marks what belongs to the board of pins and items: it moves away as one when the level ends.
    public interface IPinMap : Orvane.IComponent, Orvane.IGameObjectSource;

    /// What a gate offers to the scripts of a scene.
    public interface ILevelGate
    {
        void Open();
        void Close();
        void Vibrate();
        void Break();
        Vector3 Position { get; }
    }
}
