/*
 * Slides the panel in and out, and decides which of its controls can be seen. The first start and
 * each opening run Refresh, which reads the saved unlock flag and the active scene's name, sets
 * the locks accordingly and ends with ShowPresentValues. A right password saves that flag and
 * refreshes again. Every scene that loads closes the panel, and the scene event is held from
 * OnStarted to OnDestroyed.
 */
namespace Orvane.SceneFlow;

/// The panel with which developers reach any state of the game. It slides in from the left, over every scene, and is
/// locked until somebody has typed the password once. Its other files hold what the buttons do.
public partial class Administrator : GameComponent
{
    const string PasswordSetting = "administrator_password";
    const float OpenX = 500, SlideSeconds = 0.5f, MessageSeconds = 1.5f;

    /// Which of the locked controls belong to a level, and which to home.
    const int LevelEnd = 6, HomeStart = 11, HomeEnd = 20;

    static readonly Color welcome = new(0, 0.65f, 0.89f), refusal = new(1, 0.21f, 0.2f);

    [Designer] UIRect holder, virtualHolder;
    [Designer] InputField inputPassword;
    [Designer] Button buttonJoin;
    [Designer] Text message;
    [Designer] SceneObject[] locks;

    /// <summary>
    /// Where the panel is headed, not where it stands: Slide sets it before the tweens begin, so a
    /// click in the middle of a slide turns it round.
    /// </summary>
    bool stateSlide;

    static string UnlockedKey => Device.ApplicationId + "_admin_state";

    protected override void OnStarted()
    {
        message.SceneObject.SetActive(false);
        Refresh();
        // Keeps the level text right when the index changes by other means than this panel.
        Listen(currentLevelIndex, _ => ShowPresentValues());
        Runtime.Current.Scenes.SceneLoaded += OnSceneLoaded;
    }

    /// <summary>
    /// Without this, the scene list would go on calling Hide on a panel that is gone.
    /// </summary>
    protected override void OnDestroyed() => Runtime.Current.Scenes.SceneLoaded -= OnSceneLoaded;

    void OnSceneLoaded(Scene scene, SceneMode mode) => Hide();

    public void OnButtonSlideClicked()
    {
        if (stateSlide) Hide();
        else Show();
    }

    public void Show()
    {
        Slide(true);
        // The scene may have changed since the last opening, and the locks depend on it.
        Refresh();
    }

    public void Hide() => Slide(false);

    void Slide(bool isOpen)
    {
        stateSlide = isOpen;
        foreach (var part in (UIRect[])[holder, virtualHolder])
            Tween.AnchoredPositionX(part, isOpen ? OpenX : 0, new(SlideSeconds));
    }

    public void Refresh()
    {
        var isUnlocked = Data.Load(UnlockedKey, false);
        inputPassword.SceneObject.SetActive(!isUnlocked);
        buttonJoin.SceneObject.SetActive(!isUnlocked);
        // Once unlocked, locks 0 to 5 show only in gameplay, 11 to 19 only outside it, and 6 to 10
        // and those from 20 on in both. While locked, all are off.
        var isInLevel = Runtime.Current.Scenes.Active.Name == "gameplay";
        for (var i = 0; i < locks.Length; i++)
            locks[i].SetActive(isUnlocked && i switch
            {
                < LevelEnd => isInLevel,
                >= HomeStart and < HomeEnd => !isInLevel,
                _ => true,
            });
        ShowPresentValues();
    }

    public void OnButtonJoinClicked()
    {
        var password = ServiceSettings.Text(PasswordSetting).ToLowerInvariant();
        if (password == "")
            Log.Warning($"The panel can't be unlocked without a password: set {PasswordSetting} in services.json, or "
                + $"LAVAFALL_{PasswordSetting.ToUpperInvariant()}.");
        // Upper and lower case count the same. An empty setting matches nothing, or an empty field
        // would unlock the panel.
        var isRight = password != "" && inputPassword.Text.ToLowerInvariant() == password;
        Tell(isRight ? "Wellcome back master!" : "Wrong password!", isRight ? welcome : refusal);
        if (!isRight) return;
        // Saved before Refresh, which reads the flag back to hide the password field and show the
        // controls.
        Data.Save(UnlockedKey, true);
        Refresh();
    }

    void Tell(string text, Color color)
    {
        (message.Value, message.Color) = (text, color);
        message.SceneObject.SetActive(true);
        After(MessageSeconds, () => message.SceneObject.SetActive(false));
    }
}
