using Orvane.SceneFlow;

namespace Lavafall.Game.Tests;

/// What home and its features tell can be read in a small window. The common texts have the smallest size; a long word in another
/// language may take a fifth of that away.
public sealed class SmallPrintTests : IDisposable
{
    const float Smallest = 42 * 0.8f;

    readonly TestGame game = new(saved: new() { ["current_level_index"] = "59", ["user_current_coin"] = "5000" });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_page_can_be_read_in_every_language()
    {
        HashSet<string> small = [];
        foreach (var page in Content.Asset<Home>("home").Scene!.Entries.ConvertAll(entry => entry.Target))
        {
            game.Show(page);
            foreach (var language in LocaleSettings.AvailableLanguages)
            {
                game.Driver.Game.AsGame(() => Locale.CurrentLanguage = language);
                game.Driver.Run(0.1f);
                foreach (var text in game.Driver.Game.Scenes.FindAll<Text>())
                    if (text.Value != "" && text.Block.ShownSize is < Smallest and var size)
                        small.Add($"{page}, {language.Code}: {text.Transform.Parent?.Name}/{text.SceneObject.Name} \"{text.Value}\" has {size}");
            }
            while (PopupContainer.Main.TopPopup != null)
            {
                game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: false));
                game.Driver.Run(0.5f);
            }
        }
        Assert.True(small.Count == 0, string.Join("\n", small));
    }
}
