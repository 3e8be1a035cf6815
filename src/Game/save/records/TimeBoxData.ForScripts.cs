/*
 * Lets scripts read and set the draws of the timed boxes and take a free one. A type missing from
 * the list reads as 0 and is left alone on writing, so Init must have filled the list first.
 */
using Game.App;
using Qel.Util;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class TimeBoxData
    {
        public long GetTime(TimeBoxType type) => list.GetValueOrDefault(type)?.time ?? 0;

        public int GetCount(TimeBoxType type) => list.GetValueOrDefault(type)?.count ?? 0;

        /// <summary>
        /// Replaces the count without the limit that UpdateCount applies.
        /// </summary>
        public void SetCount(TimeBoxType type, int value)
        {
            if (!list.TryGetValue(type, out var box))
                return;
            box.SetCount(value);
            UpdateRedNode(type);
            Refresh();
        }

        /// <summary>Opens a box for free when its time has passed; the next wait begins at once.</summary>
        public bool IsBoxOpenFree(TimeBoxType type)
        {
            var now = Utils.GetTimeStamp();
            // With a wait of 100 seconds begun at 1000, the box opens from 1100 on. A maxcount of
            // 0 bars free opening altogether.
            if (!list.TryGetValue(type, out var box) || box.maxcount == 0 || now - GameConfig.GetBoxChooseTime((int)type) < box.time)
                return false;
            SetTime(type, now);
            return true;
        }
    }
}
