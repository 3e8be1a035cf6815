namespace Game.Battle;

/// <summary>How many bodies of one kind a fighter has summoned, and how many it may have.</summary>
public sealed class PartBodyData(int maxcount)
{
    public int alivecount { get; private set; }

    public int maxcount { get; set; } = maxcount;

    public bool CanAdd() => alivecount < maxcount;

    public void Add() => alivecount++;

    public void Remove() => alivecount--;
}
