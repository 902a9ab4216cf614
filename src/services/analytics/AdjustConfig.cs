namespace Orvane.Tracking;

/// How the attribution service is started.
public class AdjustConfig : ScriptableSettings<AdjustConfig>
{
    [Designer] AdjustEnvironment environment = AdjustEnvironment.Production;
    [Designer] AdjustLogLevel logLevel = AdjustLogLevel.Error;

    /// Belongs to the account, not to the game: it comes from the settings of the installation.
    public static string AppToken => ServiceSettings.Text("adjust_app_token");
    public static AdjustEnvironment Environment => Instance.environment;
    public static AdjustLogLevel LogLevel => Instance.logLevel;
}

public enum AdjustEnvironment { Sandbox, Production }
public enum AdjustLogLevel { Verbose, Debug, Info, Warn, Error, Assert, Suppress }
