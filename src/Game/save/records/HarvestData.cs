using System.Text.Json.Serialization;
using Game.App;
using Qel.Net;
using Qel.Util;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>
    /// What a talent gathers while the player is away. He can collect it after an hour. After some days nothing more is gathered.
    /// </summary>
    public sealed partial class HarvestData : LocalSaveBase
    {
        public long beforeexcutetime = -1; // minutes are counted up to here
        public long startservertime;
        public int gold;
        public Dictionary<int, DropData> mItems = [];

        /// <summary>The seconds after which nothing more is gathered.</summary>
        [JsonIgnore] public long mMaxTime => (long)GameConfig.GetHarvestMaxDay() * TimeAPI.Day;

        /// <summary>Whether nothing more is gathered until the player collects what there is.</summary>
        public bool IsFull => get_harvest_time() >= mMaxTime;

        public bool is_available() => startservertime >= 1 && beforeexcutetime >= 1 && NetManager.NetTime > 0;

        public long get_harvest_time() => Utils.GetTimeStamp() - startservertime;

        public bool get_can_reward() => is_available() && get_harvest_time() / 60 >= HarvestRules.MinMinutes;

        public void AddGold(int amount)
        {
            gold += amount;
            Refresh();
        }

        public List<DropData> GetList() =>
            [
                .. gold > 0 ? [new DropData(PropType.eCurrency, (int)CurrencyType.Gold, gold)] : Array.Empty<DropData>(),
                .. mItems.Values.Where(item => item.count >= 1),
            ];

        /// <summary>Gives everything to the player.</summary>
        public void Get_to_pack()
        {
            if (gold > 0)
                Instance.Purse.AwaitGain(new(Currency.Gold, gold.ToString(), default));
            foreach (var item in mItems.Values)
                if (item.count > 0)
                    Instance.AddProp(item);
            Clear();
            Notice.Send(NotifyConst.MainUI.MainUI_HarvestUpdate);
        }

        /// <summary>Takes over from the server since when the talent gathers.</summary>
        public void SetStart(long time)
        {
            if (startservertime == time)
                return;
            startservertime = time;
            beforeexcutetime = time;
            Refresh();
        }

        public void Clear()
        {
            gold = 0;
            beforeexcutetime = Utils.GetTimeStamp();
            startservertime = beforeexcutetime;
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
