namespace Orvane.Services;

/// A name for this installation, drawn by lot at its first start. It tells nothing about the player or the computer.
static class Installation
{
    const string Key = "installation_id";

    internal static string Id
    {
        get
        {
            var id = Preferences.Load(Key, "");
            if (id != "") return id;
            Preferences.Save(Key, id = Guid.NewGuid().ToString("N"));
            Preferences.TrySaveAll();                   // after a crash it would be another one
            return id;
        }
    }
}
