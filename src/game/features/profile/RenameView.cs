namespace Orvane.UI;

public class RenamePopup : Popup<RenameView>;

/// Asks for the player's name and country. A new player finds a thrown name and the country of the system.
public class RenameView : View
{
    /// For reading the warning.
    const float WarningSeconds = 2;

    [Designer] NameList nameList;
    [Designer] CountryCollection countryCollection;
    [Designer] InputField inputFieldName;
    [Designer] FoldingList countries;

    /// Above the countries: narrows them down.
    [Designer] InputField inputSearch;
    [Designer] Image imageIconCountrySelected;
    [Designer] Text textNameCountrySelected;

    /// Who will see the name: without a server, only those who play on this computer.
    [Designer] LocaleTextComponent purpose;
    [Designer] LocaleText purposeHere;

    /// Says that the leaderboards don't answer.
    [Designer] SceneObject textMessage;
    [Designer] SceneObject objectBlock;
    [Designer] Button buttonOk, buttonClose, buttonDice;

    Action<bool>? _onCloseCallback;
    bool _isNeedInternet;
    string _selectedCountry = "";

    string Typed => inputFieldName.Text.Trim();

    /// Gets true when the player has kept his name, false when he has a new one.
    public void SetCallbackClose(Action<bool> callback) => _onCloseCallback = callback;

    /// The leaderboards hear of the name at once.
    public void SetNeedInternet(bool isNeeded) => _isNeedInternet = isNeeded;

    public override Task Initialize()
    {
        var name = UserData.GetCurrentName();
        textMessage.SetActive(false);
        if (OutsideServices.Files.AreLocal) purpose.Variable = purposeHere;
        // A system without a region tells nothing about the player
        var own = countryCollection.Get(name == "" && Device.RegionCode is not "" and var region ? region : UserData.GetCurrentCountryCode());
        ShowCountry(own);
        ListCountries();
        inputSearch.OnChanged.Add(_ => ListCountries());
        countries.Moves += () => buttonOk.Interactable = false;
        countries.Rests += () =>
        {
            if (countries.IsUnfolded) inputSearch.Activate();
            ShowWhetherValid();
        };

        buttonOk.OnClick.Add(() => OnButtonOkPressed().Forget());
        buttonClose.OnClick.Add(OnButtonClosePressed);
        buttonDice.OnClick.Add(OnButtonDicePressed);
        inputFieldName.Text = name;
        inputFieldName.Activate();
        inputFieldName.OnChanged.Add(_ => ShowWhetherValid());
        inputFieldName.OnSelected.Add(countries.FoldUp);
        buttonOk.Interactable = false;
        if (name == "") OnButtonDicePressed();
        return Task.CompletedTask;

        void ListCountries() => countries.Fill(countryCollection.Find(inputSearch.Text, own).ConvertAll(country =>
            new CountryElementCellModel(country, IsElementSelected, OnButtonElementClicked, countries.FoldUp)));
    }

    void ShowWhetherValid() => buttonOk.Interactable = PlayerNames.IsGood(Typed);

    void OnButtonDicePressed()
    {
        inputFieldName.Text = nameList.Throw();
        ShowWhetherValid();
    }

    bool IsElementSelected(string code) => code == _selectedCountry;

    void OnButtonElementClicked(CountryData country)
    {
        ShowCountry(country);
        countries.RefreshData();
    }

    void ShowCountry(CountryData country)
    {
        _selectedCountry = $"{country.code}";
        (imageIconCountrySelected.Sprite, textNameCountrySelected.Value) = (country.icon, country.name);
    }

    async Task OnButtonOkPressed()
    {
        buttonOk.Interactable = buttonClose.Interactable = false;
        objectBlock.SetActive(true);
        UserData.SetCurrentName(Typed);
        UserData.SetCurrentCountryCode(_selectedCountry);
        EventDispatcher.Dispatch(EventDispatcherName.OnChangeAtatarUser);
        var isSent = !_isNeedInternet || PlayerNames.IsSent || await PlayerNames.TrySend();
        if (this == null) return;
        objectBlock.SetActive(false);
        if (!isSent) await WarnThatNotSent();
        await Frames.Until(() => this == null || !PopupContainer.Of(Transform)!.IsInTransition);
        if (this == null) return;
        PlaySoundClose();
        ClosePopup(() => _onCloseCallback?.Invoke(false));
    }

    /// They get the name at the next visit.
    async Task WarnThatNotSent()
    {
        textMessage.SetActive(true);
        Tween.PunchScale(textMessage.Transform, new(0.1f));
        await Frames.Seconds(WarningSeconds);
    }

    void OnButtonClosePressed()
    {
        PlaySoundClose();
        ClosePopup(() => _onCloseCallback?.Invoke(true));
    }
}
