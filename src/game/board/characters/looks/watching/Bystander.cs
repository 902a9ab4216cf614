namespace Lavafall;

/// Somebody who sees what happens around him. While he waits, his head follows what moves, he ducks from a blast, shields his
/// face from what burns or threatens beside him, sweats under running lava, hopes when his friend comes and gloats when his enemy
/// is in trouble. Whatever falls on his head shakes him, also when he doesn't wait; a stone that hits only his legs makes him
/// shrug, and small things that rain on his head make him wince and look up. It changes nothing but his looks.
public sealed class Bystander : GameComponent
{
    const float TimeBetweenLooks = 0.12f, TimeBetweenStarts = 5, TimeToGaze = 0.5f;
    const float EyeHeight = 2, ChestHeight = 1.3f, Crown = 0.95f, RoomToTurn = 1.15f, RoomToPoint = 2.1f;
    const float Blast = 4.5f, SecondsDown = 0.9f;
    /// Slower stones only lean on him.
    const float Bump = 1, SecondsToShrug = 1.4f;
    /// For what seems lost he has a look at first, as it may still come right; the hero shrugs at once where it can't. Then he understands, and
    /// at last his head sinks.
    const float SecondsToWonder = 0.5f, SecondsToStare = 1.2f;
    /// Who waits with superpower fears nothing, but grieves like others.
    const string Mighty = "super-idle";
    /// Into a pit so deep he doesn't go, nor into lava.
    const float Sight = 8, Step = 0.5f, Deep = 1.4f;
    /// As far from him a pin is still his fence. Whoever makes use of its going has set off by then.
    const float Beside = 2.6f, SecondsToNotice = 0.7f;

    /// Until they embrace.
    const float SecondsOfRelief = 0.6f;

    /// Lava in a pit is seen over its edge.
    static readonly Vector2 Glow = new(0, 0.8f);

    [Designer] SkeletalAnimation figure;
    /// It hides what is behind it.
    [Designer] LayerMask cover;
    /// What he shows while he waits: animations whose names begin so.
    [Designer] string[] waiting = ["idle", "torch-hold"];
    [Designer] bool fearsFire = true;

    Figure? self;
    FigureFace face;
    Gaze gaze;
    Pelting pelting = new();
    Sight? watched;
    float nextLook, nextStart, endOfGaze, endOfStart, endOfShrug, endOfHaste, startOfGrief, endOfRelief;
    bool wasAfraid, isSweating, isGrieving, hasUnderstood, hasSeenPit;
    /// The first keeps those from turning round who do so by themselves.
    Overlay straight, gesture, shudder;

    Vector2 Chest => Transform.Position2D + new Vector2(0, ChestHeight);
    Vector2 Eyes => Transform.Position2D + new Vector2(0, EyeHeight);
    bool IsHero => SceneObject.Tag == "Player";
    bool IsArmed => IsHero && self?.TypeAttackCharacter() >= ETypeAttackCharacter.PlayerHasWeapon;
    bool IsFoe => SceneObject.Layer == BoardLayers.Enemy;

    /// His way is free: he can hardly wait, and sets off with a laugh, unless something frightens him.
    internal void LookForward(float seconds)
    {
        endOfHaste = Time.Now + seconds;
        nextLook = 0;
        face.Show("idle");
    }

    /// He has found his friend: now he smiles, also beside lava that lies still.
    internal void BeRelieved()
    {
        endOfRelief = Time.Now + SecondsOfRelief;
        nextLook = 0;
    }

    protected override void OnCreated()
    {
        (self, face, gaze) = (GetComponent<Figure>(), Need<FigureFace>(), new(figure));
        (straight, gesture, shudder) = (new(figure, 1), new(figure, 2), new(figure, 3));
        if (self != null) self.HasDied += CryOut;
        if (GetComponent<CharacterParts>() is { } parts)
        {
            parts.Body.actionTriggerEnter += FeelBump;
            parts.Head.actionTriggerEnter += FeelDrop;
        }
        nextStart = Time.Now + TimeBetweenStarts / 2;      // what is there from the start is no surprise
    }

    protected override void OnEnabled()
    {
        Spectacle.AlarmRaised += Duck;
        Spectacle.FriendFell += TakeFright;
        Spectacle.PinIsOut += Notice;
    }

    protected override void OnDisabled()
    {
        Spectacle.AlarmRaised -= Duck;
        Spectacle.FriendFell -= TakeFright;
        Spectacle.PinIsOut -= Notice;
    }

    protected override void Tick()
    {
        if (Time.Now >= nextLook)
        {
            nextLook = Time.Now + TimeBetweenLooks;
            var suffers = self is Enemy { IsScalded: true };
            shudder.Play(suffers || self is { IsDead: false } && IsUnderStream() ? "shudder" : "");
            var threat = Threat();
            var isWaiting = IsWaiting();
            var lost = (isWaiting || figure.AnimationName == Mighty) && !suffers ? Spectacle.Lost : null;
            if (suffers) Suffer();
            else if (lost is { } place) Grieve(place);
            else if (isWaiting && pelting.IsFelt) LookUp();
            else if (isWaiting) LookAround(threat);
            else LookAway(threat);
            isGrieving = lost != null;
        }
        gaze.Follow();
    }

    void CryOut()
    {
        if (IsFoe) Spectacle.FoeFalls();
        else Spectacle.FriendFalls();
        Spectacle.Sound(Eyes);
    }

    bool IsWaiting()
    {
        foreach (var name in waiting)
            if (figure.AnimationName.StartsWith(name, StringComparison.Ordinal)) return true;
        return false;
    }

    bool IsUnderStream()
    {
        foreach (var sight in Spectacle.Sights)
            if (sight is { IsMoving: true, What: ESight.Fire or ESight.Harmless }
                && Vector2.Distance(sight.Place, Eyes) < Crown) return true;
        return false;
    }

    /// Whoever can fight back isn't afraid of enemies.
    FeltThreat Threat()
    {
        var threat = new FeltThreat(Chest);
        foreach (var sight in Spectacle.Sights)
            if (sight.What != ESight.Foe || !IsFoe && !IsArmed) threat.Feel(sight);
        return threat;
    }

    void LookAround(in FeltThreat threat)
    {
        var eyes = Eyes;
        Sight? best = null;
        var most = 0f;
        var heat = new FeltHeat(eyes, Chest);
        foreach (var sight in Spectacle.Sights)
        {
            if (sight.What == (IsHero ? ESight.Hero : IsFoe ? ESight.Foe : null)) continue;
            var worth = Attention.Worth(sight, Vector2.Distance(eyes, sight.Place));
            if (worth <= 0 || worth <= most && !heat.Matters(sight)
                || Physics.Linecast(eyes, sight.What == ESight.Fire ? sight.Place + Glow : sight.Place, cover, out _)) continue;
            if (fearsFire) heat.Feel(sight);
            if (worth > most) (best, most) = (sight, worth);
        }
        Watch(best is { IsMoving: true } ? best : Spectacle.Heard ?? best);
        React(heat, threat);
    }

    /// On his way he has no time for more than a face.
    void LookAway(in FeltThreat threat)
    {
        watched = null;
        gaze.Way = null;
        face.Mood = self is not { State: ECharacterState.MOVE or ECharacterState.IDLE } ? "" : threat.IsNear ? "afraid"
            : IsInHaste && self.State == ECharacterState.MOVE ? "happy" : "";
        wasAfraid = false;
        Sweat(false);
        gesture.Play("");
        straight.Play("");
    }

    /// He has eyes for nothing else.
    void Suffer()
    {
        watched = null;
        gaze.Way = null;
        face.Mood = "hurt";
        Sweat(true);
        gesture.Play("cower");
    }

    /// To where it comes from, as soon as it doesn't sting.
    void LookUp()
    {
        watched = null;
        gaze.Way = Vector2.UnitY;
        face.Mood = pelting.Stings ? "hurt" : "";
        Sweat(false);
        gesture.Play(pelting.Stings ? "wince" : "");
    }

    /// All is lost, and he begins to see it. His enemies like that.
    void Grieve(Vector2 lost)
    {
        if (!isGrieving) (startOfGrief, hasUnderstood) = (Time.Now, false);
        var stares = IsFoe || Time.Now < startOfGrief + SecondsToStare;
        gaze.Way = stares ? lost - Eyes : -Vector2.UnitY;
        if (Time.Now < startOfGrief + SecondsToWonder && !IsHero) return;
        if (IsHero && !hasUnderstood && Time.Now >= nextStart - TimeBetweenStarts / 2) Start("question");
        hasUnderstood = true;
        face.Mood = IsFoe ? "happy" : stares ? "afraid" : "sad";
        gesture.Play(IsFoe ? Scorn() : !stares ? "sad" : IsHero ? "shrug" : "");
    }

    /// Nobody's eyes jump about: he stays with what he has seen for a moment.
    void Watch(Sight? best)
    {
        if (best == null && Time.Now < endOfGaze && !IsInHaste) return;
        if (best?.What != watched?.What) endOfGaze = Time.Now + TimeToGaze;
        watched = best;
        gaze.Way = IsInHaste ? -Behind : best is { } seen ? seen.Place - Eyes : null;

        // No head turns into a wall.
        var isNarrow = Physics.Raycast(Eyes, Behind, RoomToTurn, cover, out _);
        if (isNarrow && gaze.Way is { } way && way.X * Behind.X > 0) gaze.Way = way with { X = 0 };
        straight.Play(isNarrow ? "face-ahead" : "");
    }

    bool IsInHaste => Time.Now < endOfHaste;

    Vector2 Behind => figure.Transform.ToWorld.M11 < 0 ? Vector2.UnitX : -Vector2.UnitX;

    void React(in FeltHeat heat, in FeltThreat threat)
    {
        if (IsHero && (heat.IsAbove || heat.Side != 0)) Spectacle.HeroSuffers();
        var isRelieved = Time.Now < endOfRelief && !heat.IsAbove && heat.Side == 0;
        var isAfraid = heat.IsNear && !isRelieved || threat.IsNear;
        if (isAfraid && !wasAfraid && Time.Now >= nextStart) Start();
        wasAfraid = isAfraid;
        Sweat(heat.IsAbove);
        if (Time.Now < endOfStart || Time.Now < endOfShrug && !isAfraid) return;

        var gloats = IsFoe && !isAfraid && Spectacle.IsHeroInTrouble;
        var hopes = !IsFoe && !isAfraid && (isRelieved || IsInHaste || Spectacle.IsThereHope && !(IsHero && PitAhead() != null) || watched is { What: ESight.Hero });
        var side = heat.Side != 0 ? heat.Side : threat.Side;
        face.Mood = isAfraid ? "afraid" : gloats || hopes ? "happy" : "";
        gesture.Play(threat.IsAbove || side == Behind.X ? "cower" : side != 0 ? "shield"
            : gloats ? Scorn() : IsInHaste && !isAfraid ? "eager" : hopes && !IsHero ? "hope" : "");
    }

    /// He points at whom he laughs at, unless his hand would go through a wall, or a pin, which may end below it or above it.
    string Scorn() => IsInHandsWay(Eyes) || IsInHandsWay(Chest) ? "chuckle" : "gloat";

    bool IsInHandsWay(Vector2 height) => Physics.Raycast(height, -Behind, RoomToPoint, Layers.Mask("Ground", "Pin", "Stone"), out _);

    /// Who laughs before one, also while a pin still holds him, seems to know a way over it.
    Vector2? PitAhead()
    {
        var length = Physics.Raycast(Chest, -Behind, Sight, Layers.Mask("Ground"), out var wall) ? wall.Distance : Sight;
        for (var x = Step; x < length; x += Step)
            if (!Physics.Raycast(Chest - x * Behind, -Vector2.UnitY, ChestHeight + Deep, Layers.Mask("Ground", "Pin", "Stone", "Fire"), out var floor)
                || floor.SceneObject.Layer == BoardLayers.Fire) return Chest - x * Behind - new Vector2(0, ChestHeight + Deep);
        return null;
    }

    void Start(string cry = "alert")
    {
        nextStart = Time.Now + TimeBetweenStarts;
        face.Show(cry);
    }

    /// Unless a wall right behind it still shuts him in.
    void Notice(Rect pin)
    {
        if (IsHero && !hasSeenPit && IsInFarView(pin) && PitAhead() is { } pit) After(SecondsToWonder * 2, () => LookInto(pit));
        if (pin.Min.Y > Chest.Y || pin.Max.Y < Chest.Y || MathF.Abs(pin.Center.X - Chest.X) > Beside) return;
        if (Physics.Raycast(Chest, new(MathF.Sign(pin.Center.X - Chest.X), 0), Beside, Layers.Mask("Ground", "Stone"), out _)) return;
        After(SecondsToNotice, () =>
        {
            if (self is not { IsOver: false } || !IsWaiting() || Time.Now < nextStart - TimeBetweenStarts / 2) return;
            // Nobody comes, and nothing falls: he doesn't know what that was for. The hero trusts the player until all is lost.
            var isInVain = !IsHero && !wasAfraid && self.State != ECharacterState.PREPARE_ATTACK && Time.Now >= endOfStart && !IsAnythingMoving;
            Start(isInVain ? "question" : "alert");
            if (!isInVain) return;
            endOfShrug = Time.Now + SecondsToShrug;
            Shrug();
        });
    }

    /// And nothing stands before it.
    bool IsInFarView(Rect pin) => pin.Min.Y < Eyes.Y && pin.Max.Y > Chest.Y && (Chest.X - pin.Center.X) * Behind.X is > Beside and < Sight
        && !Physics.Linecast(Chest, Chest with { X = pin.Center.X + Behind.X * Step }, Layers.Mask("Ground", "Pin", "Stone", "Enemy"), out _);

    /// A pin is gone from his way, but he doesn't go, and nothing else happens: he looks into the pit before him, and doesn't like it.
    void LookInto(Vector2 pit)
    {
        if (self is not { IsOver: false } || Time.Now < endOfStart || !IsWaiting() || IsAnythingMoving) return;
        (hasSeenPit, endOfStart) = (true, Time.Now + SecondsToShrug);
        Spectacle.Sound(pit);
        face.Mood = "afraid";
    }

    static bool IsAnythingMoving => Spectacle.Sights.Exists(static sight => sight.IsMoving);

    void Shrug()
    {
        face.Mood = "";
        gesture.Play("shrug");
    }

    void Duck(Vector2 blast)
    {
        if (Vector2.Distance(blast, Eyes) > Blast || Time.Now < endOfStart || !IsWaiting()) return;
        endOfStart = Time.Now + SecondsDown;
        face.Mood = "afraid";
        gesture.Play("duck");
    }

    void TakeFright()
    {
        if (IsFoe || self is not { IsDead: false } || !IsWaiting()) return;
        endOfStart = Time.Now + SecondsDown;
        face.Mood = "afraid";
        gesture.Play("");
        Start();
    }

    /// Whoever dies of it has other worries.
    void FeelBump(SceneObject thing)
    {
        if (!IsFoe || thing.Layer != BoardLayers.Stone || self is not { IsDead: false } || Time.Now < endOfStart || !IsWaiting()
            || thing.GetComponentInParent<RigidBody>() is not { } stone || stone.Velocity.Length() < Bump) return;
        endOfStart = Time.Now + SecondsToShrug;
        Shrug();
    }

    void FeelDrop(SceneObject thing)
    {
        if (self is { IsDead: false } && pelting.Feel(thing)) nextLook = 0;
    }

    void Sweat(bool now)
    {
        if (now == isSweating) return;
        isSweating = now;
        face.Show(now ? "sweat" : "idle");
    }
}
