namespace Game.Battle;

/// <summary>How many bodies of one kind a fighter has summoned, and how many it may have.</summary>
public sealed class PartBodyData(int maxCount)
{
    public int alivecount { get; private set; }

    public int maxcount { get; set; } = maxCount;

    public bool CanAdd() => alivecount < maxcount;

    public void Add() => alivecount++;

    public void Remove() => alivecount--;
}
