/*
 * Plays the search between accepting a climb and seeing the tower. Find keeps the callback and
 * dresses the faces, then one tween drives counter and faces together. Continue, reached by tap or
 * by timer, passes the callback on.
 */
namespace Orvane.SceneFlow;

/// Finds the contestants of a run: face after face pops in around the player until there are a hundred. Then the tower comes
/// by itself; who is in a hurry taps.
public class ChessTowerMatchVisual : GameComponent
{
    const float TimeToSee = 1;

    [Designer] Button buttonContinue;
    [Designer] Text textPlayer;
    [Designer] ChessTowerBot player;
    [Designer] ChessTowerBot[] chessTowerBots;
    [Designer] float timeFind = 3;

    Action? found;

    protected override void OnCreated() => buttonContinue.OnClick.Add(Continue);

    public void Find(ChessTowerContainer tower, AvatarContainer avatars, Action found)
    {
        this.found = found;
        SceneObject.Come();
        buttonContinue.SceneObject.SetActive(false);
        player.Wear(avatars.AvatarCurrentUnit);
        player.PopIn();
        // InitData must have run before, since it draws these faces.
        var (saved, shown) = (tower.AvatarSaveUnit, 0);
        for (var i = 0; i < chessTowerBots.Length; i++)
        {
            // The tower puts the same saved faces first, so the player meets them again there.
            chessTowerBots[i].Wear(i < saved.Length ? saved[i] : avatars.AvatarRandomUnit());
            chessTowerBots[i].Transform.LocalScale = Vector3.Zero;
        }
        Tween.Custom(0, 1, timeFind, Show, this).OnComplete(() =>
        {
            buttonContinue.SceneObject.SetActive(true);
            After(TimeToSee, Continue);
        });

        // With 12 faces, half the time gives 6; the loop catches up when a frame skips some.
        void Show(float part)
        {
            textPlayer.Value = $"<color=#52FF00>{(int)(part * tower.NumPlayerMatch)}</color>/{tower.NumPlayerMatch}";
            while (shown < (int)(part * chessTowerBots.Length)) chessTowerBots[shown++].PopIn();
        }
    }

    void Continue()
    {
        // Tap and timer both come here: the first takes the callback, the second finds null.
        if (found is not { } next) return;
        found = null;
        SceneObject.Go(next);
    }
}
