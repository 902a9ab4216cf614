namespace Lavafall.Engine.Particles;

/// The particles of one layer while an effect runs: sends them out, moves them and lets them die. They keep their
/// order, or overlapping ones would flicker.
sealed class ParticleEmitter(ParticleLayer layer, int seed)
{
    /// Of a puff, so much hides what is behind it: its inner part, while it is as thick as this.
    const float Core = 0.8f, Thick = 0.4f;

    Particle[] particles = new Particle[Math.Min(layer.max, 32)];
    ParticleDice dice = new(seed);
    float clock, due;
    bool burstDue;
    int sent;

    public ParticleLayer Layer { get; } = layer;
    public int Max { get; set; } = layer.max;
    public bool Loop { get; set; } = layer.loop;
    public Vector2 Size { get; set; } = layer.size;
    public Vector2 ShapeSize { get; set; } = layer.shapeSize;

    public Hollow? Hollow { get; set; }

    public int Count { get; private set; }
    public bool IsEmitting { get; private set; }
    public ReadOnlySpan<Particle> Particles => particles.AsSpan(0, Count);

    public void Start() => (clock, due, burstDue, IsEmitting) = (-Layer.delay, 0, true, true);
    public void Stop() => IsEmitting = false;
    public void Clear() => Count = 0;

    /// Whether what is behind one of these places can't be seen for it. Light hides nothing.
    internal bool Hides(in Particle particle, ReadOnlySpan<Vector2> places)
    {
        if (Layer.glow || places.IsEmpty || OverLife.At(Layer.colorOverLife, particle.Progress).A * particle.Tint.A <= Thick) return false;
        var radius = Math.Min(particle.Size * OverLife.At(Layer.sizeOverLife, particle.Progress), particle.Room) / 2 * Core;
        foreach (var place in places)
            if (Vector2.DistanceSquared(particle.Position, place) < radius * radius) return true;
        return false;
    }

    public void Clear(Predicate<Vector2> isThere)
    {
        var kept = 0;
        foreach (var particle in Particles)
            if (!isThere(particle.Position)) particles[kept++] = particle;
        Count = kept;
    }

    /// `place` leads from the emitter to where its particles live; `scale` is how large that makes them.
    public void Emit(int count, in Matrix3x2 place, float scale)
    {
        for (; count > 0 && Count < Max; count--)
        {
            if (Count == particles.Length) Array.Resize(ref particles, Math.Min(Count * 2, Math.Max(Max, Count + 1)));
            particles[Count++] = Create(place, scale);
        }
    }

    /// Tells how many particles have reached a force field. Those that leave the room are gone; `toBoard` leads there from where
    /// they live.
    public int Advance(float seconds, in Matrix3x2 place, float scale, ReadOnlySpan<ForceField> fields,
        Enclosure? room = null, in Matrix3x2 toBoard = default)
    {
        var hits = Move(seconds, scale, fields, room, toBoard);
        if (IsEmitting) EmitDue(seconds, place, scale);
        return hits;
    }

    void EmitDue(float seconds, in Matrix3x2 place, float scale)
    {
        clock += seconds;
        if (clock < 0) return;
        if (burstDue && Layer.burst.Y > 0) Emit((int)(dice.Between(Layer.burst) + 0.5f), place, scale);
        burstDue = false;
        due += Layer.rate * Math.Min(seconds, clock);
        var whole = (int)due;
        due -= whole;
        Emit(whole, place, scale);
        if (clock < Layer.length) return;
        clock -= Layer.length;
        burstDue = IsEmitting = Loop;
    }

    Particle Create(in Matrix3x2 place, float scale)
    {
        sent = sent % 4096 + 1;
        var angle = Even(0.618034f) * MathF.Tau;
        var around = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        var start = Layer.shape switch
        {
            ParticleShape.Box => new Vector2(dice.Value - 0.5f, dice.Value - 0.5f),
            ParticleShape.Ring => around / 2,
            _ => around / 2 * MathF.Sqrt(dice.Value),
        } * ShapeSize + Layer.offset;
        var heading = (Layer.direction + (Even(0.754878f) - 0.5f) * Layer.spread) * Angles.ToRadians;
        var way = Layer.shape == ParticleShape.Ring ? around : new Vector2(MathF.Cos(heading), MathF.Sin(heading));
        return new()
        {
            Position = Vector2.Transform(start, place),
            Velocity = Vector2.TransformNormal(way, place) * dice.Between(Layer.speed),
            Life = Math.Max(dice.Between(Layer.life), 0.001f),
            Size = dice.Between(Size) * scale,
            Room = float.MaxValue,
            Angle = dice.Between(Layer.turn),
            Spin = dice.Between(Layer.spin),
            Tumble = dice.Between(Layer.tumble),
            Phase = dice.Value,
            Tint = Layer.colors[dice.Below(Layer.colors.Length)],
            Sprite = dice.Below(Layer.sprites.Length),
        };
    }

    /// By chance alone the few particles of a burst clump together; steps by these shares fill a circle evenly.
    float Even(float step)
    {
        var share = sent * step + dice.Value * 0.15f;
        return share - MathF.Floor(share);
    }

    int Move(float seconds, float scale, ReadOnlySpan<ForceField> fields, Enclosure? room, in Matrix3x2 toBoard)
    {
        var slowing = 1 / (1 + Layer.drag * seconds);
        var fall = new Vector2(0, -Layer.gravity * scale * seconds);
        var attracted = Layer.pull > 0 && !Layer.attached && fields.Length > 0;
        int kept = 0, hits = 0;
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            // One that has a target lives until it arrives.
            if (particle.Age >= particle.Life && !attracted) continue;

            var isPulled = attracted && particle.Age > Free(particle);
            if (!isPulled) particle.Velocity = (particle.Velocity + fall) * slowing;
            var step = particle.Velocity * seconds;
            if (Layer.sway.X != 0)
                step.X += MathF.Cos((particle.Phase + particle.Age * Layer.sway.Y) * MathF.Tau)
                    * Layer.sway.X * Layer.sway.Y * MathF.Tau * scale * seconds;
            if (isPulled && Pull(ref particle, ref step, seconds, fields))
            {
                hits++;
                continue;
            }
            particle.Position += step;
            if (Layer.Flies) Hollow?.Press(ref particle, particle.Size * OverLife.At(Layer.sizeOverLife, particle.Progress));
            if (room != null && !room.Contains(Vector2.Transform(particle.Position, toBoard))) continue;
            particle.Angle += particle.Spin * seconds;
            particles[kept++] = particle;
        }
        Count = kept;
        return hits;
    }

    /// They set out one after the other.
    float Free(in Particle particle) => Layer.freeTime * (1 + particle.Phase);

    /// Turns the flight towards the nearest field, harder and harder, so that every particle arrives.
    bool Pull(ref Particle particle, ref Vector2 step, float seconds, ReadOnlySpan<ForceField> fields)
    {
        var (nearest, way) = (fields[0], fields[0].Place - particle.Position);
        foreach (var field in fields[1..])
            if ((field.Place - particle.Position).LengthSquared() < way.LengthSquared())
                (nearest, way) = (field, field.Place - particle.Position);
        var distance = way.Length();
        var time = particle.Age - Free(particle);
        var wanted = distance > 0 ? way / distance * nearest.Strength * Layer.pull * time : Vector2.Zero;
        particle.Velocity = Vector2.Lerp(particle.Velocity, wanted, Math.Min(1, time * 30 * seconds + time * time * 0.1f));
        step = particle.Velocity * seconds;
        return distance <= nearest.Reach + Vector2.Dot(step, distance > 0 ? way / distance : Vector2.Zero);
    }
}
