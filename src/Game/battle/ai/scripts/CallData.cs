using System.Numerics;

namespace Game.Battle;

public abstract partial class AIBase
{
    /// <summary>How many of one monster a summoner may call, and how many it has called.</summary>
    public sealed class CallData
    {
        public int CallID;

        /// <summary>How many may live at once.</summary>
        public int MaxAliveCount;

        /// <summary>How many may be called in all.</summary>
        public int MaxCount = int.MaxValue;

        /// <summary>How many come with one call.</summary>
        public int perCount = 1;

        /// <summary>How many cells from the summoner the monsters appear at least.</summary>
        public int radiusmin;

        /// <summary>How many cells from the summoner the monsters appear at most.</summary>
        public int radiusmax;

        /// <summary>Whether the monsters come with a shield.</summary>
        public bool bShield;

        public int CurAliveCount { get; private set; }

        public int CurAllCount { get; private set; }

        public void AddCall()
        {
            CurAliveCount++;
            CurAllCount++;
        }

        public void RemoveCall() => CurAliveCount = Math.Max(0, CurAliveCount - 1);

        public bool GetCanCall() => GetCallCount() > 0;

        /// <summary>How many the next call brings.</summary>
        public int GetCallCount() => Math.Max(0, Math.Min(perCount, Math.Min(MaxAliveCount - CurAliveCount, MaxCount - CurAllCount)));
    }
}

/// <summary>Tells which summoned monster has gone, and where it was.</summary>
public readonly record struct RemoveCallData
{
    public int entityId { get; init; }

    public Vector3 deadpos { get; init; }
}
