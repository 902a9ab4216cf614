namespace Orvane.SceneFlow;

/// Below a victory, while a race is on: the player's plane gets on by a step, and he reads where that has brought him.
public class RaceStep : GameComponent
{
    const float Step = 70, Seconds = 0.8f;

    [Designer] SceneObject view;
    [Designer] Transform plane;
    [Designer] LocaleTextComponent textPlace;
    [Designer] RaceContainer raceContainer;

    protected override void OnEnabled()
    {
        view.SetActive(raceContainer.IsPlayed);
        if (!raceContainer.IsPlayed) return;
        var standings = raceContainer.Standings();
        textPlace.UpdateArgs($"{standings.PlayerLevel}", $"{standings.PlayerRank + 1}", $"{standings.Bots.Count + 1}");
        plane.LocalPosition = plane.LocalPosition with { X = -Step };
        Tween.LocalPositionX(plane, 0, (Seconds, Ease.OutQuad));
    }
}
