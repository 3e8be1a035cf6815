/*
 * Converts the time away into whole minutes, up to mMaxTime after the start, and sums gathered
 * items by id.
 */
using Qel.Util;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class HarvestData
    {
        /// <summary>Whole minutes since the last call.</summary>
        public int get_current_refresh_minutes()
        {
            if (!is_available())
                return 0;
            var end = Math.Min(Utils.GetTimeStamp(), startservertime + mMaxTime);
            var minutes = (int)((end - beforeexcutetime) / 60);
            // Moves on by whole minutes only: after 150 seconds it returns 2 and leaves 30 seconds
            // for the next call.
            beforeexcutetime += minutes * 60;
            return minutes;
        }

        public void init_last_time(long time)
        {
            startservertime = time;
            // Only the initial -1 is replaced, so minutes already counted are not counted again.
            if (beforeexcutetime < 0)
                beforeexcutetime = time;
            Refresh();
        }

        public void AddItem(DropData item)
        {
            if (mItems.TryGetValue(item.id, out var gathered))
                gathered.count += item.count;
            else
                mItems.Add(item.id, item);
            Refresh();
        }
    }
}
