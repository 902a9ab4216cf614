namespace Orvane.LevelSystem;

/// How boards slide in from the side, and away again. What lies on them is held on its place meanwhile, or it would
/// roll off.
sealed class BoardSlide
{
    /// From the middle of the board to its edge, with pins that stick out.
    const float HalfBoard = 6;

    readonly List<RigidBody> held = [];

    /// Out of sight, also in a wide window.
    static float Aside => Screen.Window.Width / 2 / Screen.UnitsPerWorldUnit + HalfBoard;

    internal Tween In(Transform board, TweenOptions options, Action? arrived = null)
    {
        var place = board.Position.X;
        board.Position += new Vector3(Aside, 0, 0);
        board.SceneObject.SetActive(true);
        Hold(board);
        return Tween.PositionX(board, place, options).OnComplete(() =>
        {
            Release();
            arrived?.Invoke();
        });
    }

    internal Tween Out(Transform board, TweenOptions options, Action? gone)
    {
        Hold(board);
        LiquidRemains.WipeOff();
        return Tween.PositionX(board, board.Position.X + Aside, options).OnComplete(() =>
        {
            board.SceneObject.SetActive(false);
            gone?.Invoke();
        });
    }

    void Hold(Transform board)
    {
        foreach (var body in board.SceneObject.GetComponentsInChildren<RigidBody>())
            if (body is { Type: BodyType.Dynamic, Simulated: true })
            {
                body.Simulated = false;
                held.Add(body);
            }
    }

    void Release()
    {
        foreach (var body in held)
            if (body != null) body.Simulated = true;
        held.Clear();
    }
}
