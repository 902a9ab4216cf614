namespace Orvane.LevelSystem;

/// Makes another level of the same board: seen in a mirror, or in another place. It changes the loaded
/// template once; copies then cost nothing more. Figures keep their form in the mirror and turn round instead.
public class LevelVariation : GameComponent
{
    [Designer] bool mirrored;
    /// The walls of another place, such as "@ice_walls".
    [Designer] Walls? place;
    bool isApplied;

    internal void Apply()
    {
        if (isApplied) return;
        isApplied = true;
        if (place != null)
            foreach (var walls in SceneObject.GetComponentsInChildren<Walls>(includeInactive: true)) walls.Resemble(place);
        if (!mirrored) return;
        foreach (var part in Transform.Children)
            if (part.GetComponent<Canvas>() == null) Mirror(part);
    }

    protected override void OnStarted()
    {
        if (!mirrored) return;
        foreach (var figure in SceneObject.GetComponentsInChildren<ITakeDame>()) figure.Flip();
    }

    static void Mirror(Transform part)
    {
        part.LocalPosition *= new Vector3(-1, 1, 1);
        if (part.GetComponent<ITakeDame>() != null) return;
        part.LocalEulerAngles *= new Vector3(1, 1, -1);
        Turn(part);
        foreach (var text in part.SceneObject.GetComponentsInChildren<BoardCanvas>(includeInactive: true))
            Turn(text.Transform);
    }

    static void Turn(Transform part) => part.LocalScale *= new Vector3(-1, 1, 1);
}
