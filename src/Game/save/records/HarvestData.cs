using System.Text.Json.Serialization;
using Game.App;
using Qel.Net;
using Qel.Util;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>What a talent gathers while the player is away. It can be collected after an hour, and ends after some days.</summary>
    public sealed class HarvestData : LocalSaveBase
    {
        public long beforeexcutetime = -1; // minutes are counted up to here
        public long startservertime;
        public int gold;
        public Dictionary<int, DropData> mItems = [];

        /// <summary>The longest time that counts.</summary>
        [JsonIgnore] public long mMaxTime => (long)GameConfig.GetHarvestMaxDay() * TimeAPI.Day;

        public bool is_available() => startservertime >= 1 && beforeexcutetime >= 1 && NetManager.NetTime > 0;

        public long get_harvest_time() => Utils.GetTimeStamp() - startservertime;

        /// <summary>Nothing falls in any more.</summary>
        public bool IsFull => get_harvest_time() >= mMaxTime;

        public bool get_can_reward() => is_available() && get_harvest_time() / 60 > 59;

        /// <summary>Whole minutes since the last call.</summary>
        public int get_current_refresh_minutes()
        {
            if (!is_available())
                return 0;
            var end = Math.Min(Utils.GetTimeStamp(), startservertime + mMaxTime);
            var minutes = (int)((end - beforeexcutetime) / 60);
            beforeexcutetime += minutes * 60;
            return minutes;
        }

        public void init_last_time(long time)
        {
            startservertime = time;
            if (beforeexcutetime < 0)
                beforeexcutetime = time;
            Refresh();
        }

        public void AddGold(int amount)
        {
            gold += amount;
            Refresh();
        }

        public void AddItem(DropData item)
        {
            if (mItems.TryGetValue(item.id, out var known))
                known.count += item.count;
            else
                mItems.Add(item.id, item);
            Refresh();
        }

        public List<DropData> GetList() =>
            [.. gold > 0 ? [new DropData(PropType.eCurrency, (int)CurrencyType.Gold, gold)] : Array.Empty<DropData>(), .. mItems.Values.Where(item => item.count >= 1)];

        /// <summary>Collects everything.</summary>
        public void Get_to_pack()
        {
            if (gold > 0)
                Instance.PlayFly?.Invoke(CurrencyType.Gold, gold, default, false);
            foreach (var item in mItems.Values)
                if (item.count > 0)
                    Instance.AddProp(item);
            Clear();
            Notice.Send(NotifyConst.MainUI.MainUI_HarvestUpdate);
        }

        public void Clear()
        {
            gold = 0;
            startservertime = beforeexcutetime = Utils.GetTimeStamp();
            mItems.Clear();
            Refresh();
        }

        public void Unlock()
        {
            Clear();
            Notice.Send(NotifyConst.MainUI.MainUI_HarvestUpdate);
        }
    }
}
