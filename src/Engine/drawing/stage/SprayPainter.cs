using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Particles. The place of each is a formula of its number and its age: no state, nothing to clean up.</summary>
internal static class SprayPainter
{
    /// <param name="around">The skin that the effect surrounds, with the bones of its body; null for none.</param>
    /// <param name="fullness">Which part of the particles is shown: 1 for all of them.</param>
    /// <param name="dye">The colours of those particles that take over the ones of a body.</param>
    public static void Add(
        WorldBatches batches, Spray spray, in Matrix4x4 transform, float age, int seed,
        Skin? around = null, ReadOnlySpan<Matrix4x4> aroundBones = default, float fullness = 1, Dye dye = default)
    {
        var scale = new Vector3(transform.M11, transform.M12, transform.M13).Length();
        if (!spray.StartsOnSkin || around?.Corners.Length == 0)
            around = null;
        var count = (int)(spray.Count * fullness);
        for (var i = 0; i < count; i++)
        {
            // If only some particles are shown, they are spread over all numbers, and so over all directions.
            var number = count < spray.Count ? i * spray.Count / count : i;
            if (!TryFind(spray, age, seed, number, out var particle))
                continue;
            if (spray.IsDyed)
                particle = particle with { Ink = dye.Apply(particle.Ink, Noise(particle.Id + 6)) };
            var from = around?.PositionOf(Noise(particle.Id + 5), aroundBones) ?? transform.Translation;
            AddParticle(batches, spray, from, scale, particle);
        }
    }

    /// <summary>Where one particle is at an age of the effect; false before its birth and after its end.</summary>
    public static bool TryFind(Spray spray, float age, int seed, int number, out Particle particle)
    {
        particle = default;
        age -= spray.Start;
        var firstSeed = seed;
        // A flow comes up softly at its beginning.
        var fadeIn = spray.IsFlowing ? Math.Clamp(age * 5, 0, 1) : 1;
        if (spray.IsFlowing && age > 0)
            age += spray.RepeatSeconds * number / spray.Count;
        if (spray.RepeatSeconds > 0 && age > 0)
        {
            // Each round flies another way, but a spray that fills up always looks the same.
            seed += spray.FillsUp ? 0 : (int)(age / spray.RepeatSeconds);
            age %= spray.RepeatSeconds;
        }

        var id = seed * 31 + spray.Seed + number * 7;
        var isSingle = spray.Count == 1;
        // Of several particles each lives and grows a little differently.
        var isEven = isSingle || spray.FillsUp;
        var lifePart = age / (spray.LifeSeconds * (isEven ? 1 : 0.7f + 0.3f * Noise(id)));
        if (age < 0 || lifePart >= 1)
            return false;

        var time = lifePart * spray.LifeSeconds;
        var slowing = 1 - (1 - lifePart) * (1 - lifePart);
        // The particles leave in all directions, and not quite evenly. Each round is turned by another angle.
        var unevenness = spray.FillsUp ? 0 : 0.7f * Noise(id + 1);
        var roundAngle = spray.IsFlowing ? firstSeed : seed;
        var angle = MathF.Tau * (number + unevenness) / spray.Count + roundAngle + spray.SwirlSpeed * time;
        var (sin, cos) = MathF.SinCos(angle);
        var startDistance = spray.Radius + spray.Spread * MathF.Sqrt(Noise(id + 4));
        var speed = float.Lerp(spray.Speed.X, spray.Speed.Y, Noise(id + 2));
        var distance = startDistance + speed * spray.LifeSeconds * 0.5f * slowing;
        var size = SizeOf(spray, lifePart, slowing) * (isEven ? 1 : 0.75f + 0.5f * Noise(id + 3));
        var colour = Vector3.Lerp(Ink.Rgb(spray.Colour), Ink.Rgb(spray.EndColour), lifePart);
        var ink = Ink.PackPremultiplied(colour, spray.Alpha * StrengthOf(spray, lifePart) * fadeIn, spray.Add);
        var up = (spray.RiseSpeed - spray.Fall * time) * time;
        var turn = spray.IsUpright ? 0 : spray.TurnSpeed * time + (isSingle ? seed : angle);
        particle = new(id, new(cos, sin), distance, up, size, ink, turn);
        return true;
    }

    /// <summary>A number from 0 to below 1 that looks random, but is always the same for the same whole number.</summary>
    public static float Noise(int number)
    {
        var hash = (uint)number * 2654435761u;
        hash ^= hash >> 15;
        hash *= 2246822519u;
        hash ^= hash >> 13;
        return (hash & 0xFFFF) / 65536f;
    }

    /// <summary>How large a particle is after a part of its life. It grows fast at first, and shrinks fast in the end.</summary>
    private static float SizeOf(Spray spray, float lifePart, float slowing)
    {
        var startSize = spray.Size.X;
        var endSize = spray.Size.Y;
        if (spray.FillsUp)
            return float.Lerp(startSize, endSize, lifePart);
        return float.Lerp(startSize, endSize, endSize > startSize ? slowing : lifePart * lifePart);
    }

    /// <summary>How much of its opacity a particle has after a part of its life.</summary>
    private static float StrengthOf(Spray spray, float lifePart)
    {
        if (spray.FillsUp)
            return 1;
        return spray.IsSoft ? MathF.Sin(lifePart * MathF.PI) : 1 - lifePart * lifePart * lifePart;
    }

    /// <summary>How much of a particle is left where it would hide a body. Small ones hide nothing.</summary>
    private static float ShareBefore(Vector3 feet, Vector3 position, float size)
    {
        const float LargestSpark = 0.5f, FaintShare = 0.25f, FadeWidth = 0.7f;
        const float HalfBodyWidth = 0.5f, HalfBodyHeight = 0.8f;
        if (size <= LargestSpark)
            return 1;
        var offset = position - feet;
        var gap = Math.Max(
            MathF.Abs(offset.X) - HalfBodyWidth, MathF.Abs(Vector3.Dot(offset, View.Up) - HalfBodyHeight) - HalfBodyHeight) - size / 3;
        return Math.Clamp(gap / FadeWidth, FaintShare, 1);
    }

    private static void AddParticle(WorldBatches batches, Spray spray, Vector3 from, float scale, in Particle particle)
    {
        var direction = particle.Direction;
        var position = from + new Vector3(direction.X * particle.Distance, particle.Height, direction.Y * particle.Distance) * scale;
        position.Y = Math.Max(position.Y, 0.05f);
        var size = particle.Size * scale;
        var ink = Ink.Fade(particle.Ink, batches.ParticleStrength);
        var face = spray is { PointsAhead: true, IsUpright: false } ? MathF.Atan2(direction.Y * View.Up.Z, direction.X) : particle.Turn;
        if (spray.IsFlat)
        {
            batches.Ground.AddFlat(spray.Cell, position with { Y = 0.02f }, size, size * 1.1f, ink, face * Angles.ToDegrees);
            return;
        }

        if (batches.KeptInSight is { } body)
            ink = Ink.Fade(ink, ShareBefore(body, position, size));
        batches.Air.AddBillboard(spray.Cell, position, size * spray.Stretch, size, ink, face);
    }
}

/// <summary>A particle at one moment: its number, which way and how far it flew, how high it is, how it looks.</summary>
internal readonly record struct Particle(int Id, Vector2 Direction, float Distance, float Height, float Size, uint Ink, float Turn);
