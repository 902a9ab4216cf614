using System.Text;

namespace Orvane;

/// Everything the game remembers between two runs: a value's JSON text under a string key, one file for each profile.
/// It is read once at start. Saving a value changes memory only; the file is written when the window loses focus,
/// when the profile changes, and when the game asks for it, as it does after each frame that has changed something. So
/// whoever changes progress needn't think of the disk; what belongs together changes in one frame. Main thread only.
public static class Data
{
    const int INIT_SIZE = 64;

    static readonly UnicodeEncoding BackupEncoding =
        new(bigEndian: false, byteOrderMark: false, throwOnInvalidBytes: true);

    [PerGame] static bool isInitialized;
    [PerGame] static int profile;
    [PerGame] static Dictionary<string, string>? datas;
    [PerGame] static SaveFile? file;
    [PerGame] static bool hasChanged;
    [PerGame] static Task? lastSave;

    /// Raised before every full save: the last moment to store a value that belongs in it.
    public static event Action? OnSaveEvent;

    /// Raised after a backup has replaced all entries.
    public static event Action? OnRestoreEvent;

    /// Raised when the progress can no longer be written to the disk, and again when it can.
    public static event Action? OnSaveTroubleEvent;

    public static bool IsInitialized => isInitialized;

    /// The latest save could not be written: whatever has happened since the one before is only in memory.
    [field: PerGame] public static bool IsInTrouble { get; private set; }

    /// What could not be read of this profile's progress when it was opened.
    [field: PerGame] public static SaveLoss Loss { get; private set; }

    static Dictionary<string, string> Entries
    {
        get
        {
            if (datas == null) LoadAll();
            return datas!;
        }
    }

    /// The very first reading and writing take long. They can happen beside something else, on any thread.
    public static void WarmUp() => SaveText.Read<Dictionary<string, string>>(SaveText.Write(new Dictionary<string, string>()));

    /// Before the game starts: whether somebody has played here.
    public static bool Exists(string dataFolder) => File.Exists(FileIn(dataFolder, 0));

    public static void Init()
    {
        if (isInitialized) return;
        isInitialized = true;
        LoadAll();
        App.AddFocusCallback(OnApplicationFocus);
    }

    /// The default stands for a missing or empty text, and for one that can't be read as this type.
    public static T Load<T>(string key, T @default = default!) => SaveText.Load(Entries, key, @default);

    public static bool TryLoad<T>(string key, out T data) => SaveText.TryLoad(Entries, key, out data);

    public static void Save<T>(string key, T data)
    {
        var text = SaveText.Write(data);
        if (Entries.TryGetValue(key, out var before) && before == text) return;
        Entries[key] = text;
        hasChanged = true;
    }

    public static bool HasKey(string key) => Entries.ContainsKey(key);

    public static void DeleteKey(string key) => hasChanged |= Entries.Remove(key);

    public static void DeleteAll()
    {
        Entries.Clear();
        hasChanged = true;
    }

    public static string GetJson() => SaveText.Write(Entries);

    public static void SaveAll()
    {
        var save = BeginSave();
        Task.WaitAny(save);
        EndSave(save);
    }

    /// For moments at which nobody could act on a failure: it is only logged, and everything stays in memory.
    public static void TrySaveAll() => SaveFile.Try(SaveAll);

    /// The same if anything has changed since the last save, while the game goes on: a slow disk holds up no frame.
    public static void SaveChanges()
    {
        if (hasChanged) SaveBeside().Forget();
    }

    static async Task SaveBeside()
    {
        var save = BeginSave();
        await Task.WhenAny(save);
        if (save == lastSave) SaveFile.Try(() => EndSave(save));        // else the next one tells how things stand
    }

    /// Returns when the disk has all that was handed to it.
    public static void WaitForDisk() => Task.WaitAny(lastSave ?? Task.CompletedTask);

    public static void LoadAll() => Open(profile);

    public static void ChangeProfile(int profile)
    {
        if (VerifyProfile(profile)) return;
        SaveAll();
        Open(profile);
    }

    public static bool VerifyProfile(int profile) => profile == Data.profile;

    public static byte[] Backup() => BackupEncoding.GetBytes(GetJson());

    /// Replaces all entries in memory. A backup that can't be read fails and changes nothing.
    public static void Restore(byte[] bytes)
    {
        var restored = SaveText.Read<Dictionary<string, string>>(BackupEncoding.GetString(bytes))
            ?? throw new InvalidDataException("The backup holds no saved data. The present progress stays.");
        if (file == null) LoadAll();
        (datas, hasChanged) = (restored, true);
        Listeners.Call(OnRestoreEvent);
    }

    /// As Restore, and on the disk at once. The progress until now stays beside it, in a file of its own. Killed at any
    /// moment, the game has the old or the new one, whole; when the disk can't take it, nothing has changed.
    public static void RestoreToDisk(byte[] bytes)
    {
        SaveAll();
        file!.KeepCopy("before-restore");
        var before = Backup();
        Restore(bytes);
        try { SaveAll(); }
        catch
        {
            Restore(before);
            throw;
        }
    }

    static Task BeginSave()
    {
        Listeners.Call(OnSaveEvent);
        var json = GetJson(); // opens the file if nothing has been loaded yet
        hasChanged = false;
        return lastSave = file!.Write(json);
    }

    static void EndSave(Task save)
    {
        NoteTrouble(save.IsFaulted);
        save.GetAwaiter().GetResult();
    }

    static void NoteTrouble(bool isInTrouble)
    {
        if (IsInTrouble == isInTrouble) return;
        IsInTrouble = isInTrouble;
        Listeners.Call(OnSaveTroubleEvent);
    }

    static void OnApplicationFocus(bool hasFocus)
    {
        if (!hasFocus) TrySaveAll();
    }

    static void Open(int number)
    {
        WaitForDisk();
        var opened = new SaveFile(FileIn(Runtime.Current.Options.DataFolder, number));
        var read = opened.Read() ?? new(INIT_SIZE);
        (profile, file, datas, hasChanged, Loss) = (number, opened, read, false, opened.Loss);
    }

    static string FileIn(string folder, int number) => Path.Combine(folder, $"masterdata_{number}.json");
}
