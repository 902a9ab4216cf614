using Lavafall.Engine;
using Orvane.LevelSystem;

namespace Lavafall.SampleScenes;

/// Turns as long as the finger asks for it.
public class TurnWithFinger : Component
{
    const float DegreesPerSecond = 90;

    float speed;

    protected override void WhenEnabled()
    {
        InputManagerLevelCircleMaze.rotateCircleMazeEvent += Turn;
        InputManagerLevelCircleMaze.stopRotateCircleMazeEvent += Stop;
    }

    protected override void WhenDisabled()
    {
        InputManagerLevelCircleMaze.rotateCircleMazeEvent -= Turn;
        InputManagerLevelCircleMaze.stopRotateCircleMazeEvent -= Stop;
    }

    protected override void EachFrame() => Transform.LocalEulerAngles += new Vector3(0, 0, speed * Time.Delta);

    /// Above the middle the picture follows the finger; below it, it must turn the other way.
    void Turn(CircleMazeRotateDirection way, float height, float distance) => speed =
        way == CircleMazeRotateDirection.Right == height > Transform.Position.Y ? -DegreesPerSecond : DegreesPerSecond;

    void Stop() => speed = 0;
}
