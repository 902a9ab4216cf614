namespace Lavafall.SampleScenes;

/// Changes the language of a page, and moves its bar a step on.
public class LanguageSample : GameComponent
{
    [Designer] ProcessUI bar;
    [Designer] LocaleTextComponent level;

    public void Speak(string code) => Locale.CurrentLanguage = Language.Parse(code);

    public void Advance()
    {
        var next = bar.IsFull ? 0 : bar.ValueCurrent + 1;
        bar.Run(next, 0.5f, () => bar.UpdateUI(next));
        level.UpdateArgs($"{next}");
    }

    protected override void OnStarted()
    {
        bar.Init(3, 10);
        level.UpdateArgs("3");
    }
}
