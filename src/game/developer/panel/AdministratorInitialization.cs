namespace Orvane.SceneFlow;

/// Brings the tools of developers, which stay as long as the game. Players have none.
public class AdministratorInitialization : Initialize
{
    [Designer] string tools;

    public override void Init()
    {
        if (HeartSettings.EnableAdministrator) Content.Make(tools, Transform);
    }
}
