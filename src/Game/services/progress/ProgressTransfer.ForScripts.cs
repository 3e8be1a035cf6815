namespace Game.Services;

public sealed partial class ProgressAniManager
{
    public sealed partial class ProgressTransfer
    {
        public int currentlevel { get; private set; } = 1;

        public float value { get; internal set; }

        /// <summary>Set in the report of a completed level.</summary>
        public bool islevelup { get; internal set; }

        /// <summary>Set in the last report.</summary>
        public bool isend { get; internal set; } = true;

        /// <summary>The filled part; a level without an end is full.</summary>
        public float percent => getcurrentmax() is > 0 and var max ? value / max : 1;

        /// <summary>What completes the level that shows; -1 when nothing does.</summary>
        public float getcurrentmax() => MaxOf(currentlevel);
    }
}
