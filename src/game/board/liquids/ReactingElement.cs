namespace Lavafall;

/// Base of everything that reacts by the rules of the board (see Reactions): drops, pieces and what balls carry.
/// It acts when its collider touches another one, and when others hand it a contact.
public abstract class ReactingElement : GameComponent, IFluid
{
    const int HissesInHundred = 5;

    private protected abstract Matter Element { get; }

    /// Of leaving traces, from 0 to 1.
    private protected virtual float TraceChance => 0;

    /// Whether it also feels what stands one step above the object that it touches.
    private protected virtual bool FeelsParents => false;

    /// Gone by a rule of its own, until a pool hands it out again. Several contacts may be told in the same step.
    private protected bool HasReacted { get; set; }

    public abstract EBallType GetFluidType();

    public void HandleOnCollision(SceneObject other)
    {
        if (SceneObject.Tag == other.Tag) return;
        if (PinOf(other) is { } pin && !React(pin, other, null)) return;
        var element = Find<IFluid>(other);
        if (element != null && MatterOf(element.GetFluidType()) is { } kind
            && !React(kind, ((Component)element).SceneObject, null)) return;
        if (Reactions.Between(Element, Matter.Item) != null && Find<Ball>(other) is { } ball)
            React(Matter.Item, ball.SceneObject, ball);
        if (other.Tag == "Player" && !IsBorneBy(other)) React(Matter.Hero, other, null);
    }

    protected override void OnEnabled() => HasReacted = false;

    private protected virtual Transform? GetRock() => null;
    private protected virtual Transform? GetIce() => null;
    private protected virtual ParticleSystem? GetFx() => null;
    private protected virtual void Hiss(bool leavesStone) { }
    private protected virtual void LoseLevel(SceneObject burnt) { }

    /// The hero has felt it, and no more than that.
    private protected virtual bool IsBorneBy(SceneObject hero) => false;

    /// A ball has been caught; what that means for the level is not the business of most elements.
    private protected virtual void Burn(Ball ball) { }

    /// False when nothing more can happen in this contact.
    bool React(Matter with, SceneObject other, Ball? ball)
    {
        if (Reactions.Between(Element, with) is not { } rule) return true;
        if (rule.Vanishes)
        {
            if (HasReacted || rule.TakesOther && !other.ActiveSelf) return false;
            HasReacted = true;
            SceneObject.SetActive(false);
        }
        if (rule.TakesOther) other.SetActive(false);
        if (ball != null) Burn(ball);
        var gone = rule.Vanishes ? SceneObject : other;
        if (LeavesTraces(rule.Traces)) LeaveTraces(rule, gone);
        if (rule.LosesLevel) LoseLevel(gone);
        if (rule.Kills is { } reason) BaseFluidCollision.InvokePlayerDieEvent(reason);
        return true;
    }

    bool LeavesTraces(Traces traces) => traces switch
    {
        Traces.Never => false,
        Traces.Always => true,
        Traces.Sometimes => BoardChance.Passes(TraceChance),
        _ => BoardChance.PassesOrMeets(TraceChance),
    };

    void LeaveTraces(Reaction rule, SceneObject gone)
    {
        var place = gone.Transform.Position;
        if (rule.Leaves is { } left)
        {
            var piece = left == Matter.Rock ? GetRock() : GetIce();
            if (piece != null) PutPiece(piece, place);
            else if (rule.ShowsOnlyPieces) return;
        }
        PlayFx(GetFx(), place);
        if (rule.Hisses && (Dice.Range(0, 100) < HissesInHundred || FluidAssets.Shared.IsSilent)) Hiss(rule.Leaves == Matter.Rock);
    }

    static void PutPiece(Transform piece, Vector3 place)
    {
        piece.Position = place;
        piece.SceneObject.SetActive(true);
    }

    internal static void PlayFx(ParticleSystem? fx, Vector3 place)
    {
        if (fx == null) return;
        fx.SceneObject.SetActive(true);
        fx.Transform.Position = place;
        fx.Play();
    }

    static Matter? PinOf(SceneObject other) => other.Tag switch
    {
        "PinFire" when IsElemental(other) => Matter.FirePin,
        "PinIce" when IsElemental(other) => Matter.IcePin,
        _ => null,
    };

    static bool IsElemental(SceneObject pin) => pin.GetComponentInParent<PinElemental>(includeInactive: true) != null;

    static Matter? MatterOf(EBallType type) => type switch
    {
        EBallType.Water => Matter.Water,
        EBallType.Fire => Matter.Lava,
        EBallType.Glacier => Matter.Glacier,
        EBallType.Rock => Matter.Rock,
        EBallType.LevelTargetItem => Matter.LevelTargetItem,
        _ => null,
    };

    T? Find<T>(SceneObject other) where T : class => FeelsParents ? OnSelfOrParent<T>(other) : other.GetComponent<T>();

    /// On the object or the one just above it.
    internal static T? OnSelfOrParent<T>(SceneObject on) where T : class =>
        on.GetComponent<T>() ?? on.Transform.Parent?.SceneObject.GetComponent<T>();
}
