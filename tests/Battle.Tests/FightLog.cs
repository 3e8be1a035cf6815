/*
 * Keeps a fight as lines of text, each led by the number of frames since the log was made. The
 * constructor follows the hero, whoever is already there and, by an event, whoever comes later, so
 * a log made early misses no arrival.
 */
using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>What happens in a fight, in words that can be compared.</summary>
public sealed class FightLog
{
    private readonly long begun = GameTime.FrameCount;

    public FightLog()
    {
        if (GameLogic.Self is { } hero)
            Follow(hero);
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            Follow(entity);
        GameLogic.Release.Entity.OnCreateNewEntity += Follow;
    }

    public List<string> Lines { get; } = [];

    /// <summary>Where everybody is now.</summary>
    public void NotePlaces()
    {
        // The constructor can do without a hero, but this cannot.
        foreach (var entity in GameLogic.Release.Entity.GetEntities().Prepend(GameLogic.Self!))
            Note($"{entity.ClassID} at {entity.position} with {entity.m_EntityData.CurrentHP}");
    }

    private void Follow(EntityBase entity)
    {
        Note($"{entity.ClassID} comes");
        // A hit may have no source, which leaves the end blank.
        entity.OnHitted += (by, hit, data) => Note($"{entity.ClassID} takes {hit} ({data.type}) from {by?.ClassID}");
        entity.OnWillDead += () => Note($"{entity.ClassID} dies");
    }

    private void Note(string what) => Lines.Add($"{GameTime.FrameCount - begun}: {what}");
}
