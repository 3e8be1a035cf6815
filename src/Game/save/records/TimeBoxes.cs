using System.Text.Json.Serialization;
using Game.App;
using Qel.Util;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The two diamond boxes of the shop.</summary>
    public enum TimeBoxType
    {
        BoxChoose_DiamondLarge = 1023,
        BoxChoose_DiamondNormal = 1026,
    }

    /// <summary>The free draws from the two diamond boxes of the shop, which come back after some time.</summary>
    public sealed partial class TimeBoxData : LocalSaveBase
    {
        public Dictionary<TimeBoxType, TimeBoxOne> list = [];

        public void Init()
        {
            foreach (var type in (ReadOnlySpan<TimeBoxType>)[TimeBoxType.BoxChoose_DiamondLarge, TimeBoxType.BoxChoose_DiamondNormal])
                if (list.TryAdd(type, new()))
                    Refresh();
        }

        public void SetTime(TimeBoxType type, long time)
        {
            if (!list.TryGetValue(type, out var box))
                return;
            box.time = time;
            Debugger.Log($"SetTime {type} time -> {time}");
            Refresh();
        }

        public bool IsMaxCount(TimeBoxType type) => list.GetValueOrDefault(type)?.IsMax ?? false;

        public void UpdateCount(TimeBoxType type, int value, bool replace)
        {
            if (!list.TryGetValue(type, out var box))
                return;
            box.UpdateCount(value, replace);
            UpdateRedNode(type);
            Refresh();
        }

        public void UpdateRedNode(TimeBoxType type)
        {
            if (Enum.IsDefined(type))
                Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
        }
    }

    public sealed class TimeBoxOne
    {
        public int maxcount = 1, count = 1;
        public long time; // when the wait began

        [JsonIgnore] public bool IsMax => count >= maxcount;

        /// <summary>Adds draws, or takes them for a value below 0.</summary>
        /// <param name="replace">Whether the count may rise above its usual limit.</param>
        public void UpdateCount(int value, bool replace)
        {
            count += value;
            if (value > 0 && !replace)
                count = Math.Clamp(count, 0, maxcount);
        }

        [ForScripts]
        public void SetCount(int value) => count = value;
    }

    /// <param name="time">When the wait began; 0 for now.</param>
    public void SetTimeBoxTime(TimeBoxType type, long time)
    {
        var start = time == 0 ? Utils.GetTimeStamp() : time;
        Debugger.Log($"SetTimeBoxTime {type} -> {start}");
        mTimeBox.SetTime(type, start);
    }

    /// <summary>1 while a free draw is ready, else 0.</summary>
    public int GetTimeBoxCount(TimeBoxType type) => Chests.HasFreeDraw((int)type) ? 1 : 0;

    public void Modify_TimeBoxCount(TimeBoxType type, int count, bool replace)
    {
        if (count < 0 && IsTimeBoxMax(type))
        {
            SetTimeBoxTime(type, Utils.GetTimeStamp());
            var slot = type == TimeBoxType.BoxChoose_DiamondNormal ? PlayerSlot.SmallDrawTime : PlayerSlot.GreatDrawTime;
            SetCustomData(slot, (int)TimeAPI.GetTime());
        }

        mTimeBox.UpdateCount(type, count, replace);
    }

    public bool IsTimeBoxMax(TimeBoxType type) => mTimeBox.IsMaxCount(type);

    /// <summary>How many draws the player owns besides the free ones.</summary>
    public int GetDiamondExtraCount(int type) => CurrencyData[IsNormalBox(type) ? Currency.SmallDraws : Currency.GreatDraws];

    public int GetDiamondBoxFreeCount(int type) => GetTimeBoxCount((TimeBoxType)type) + GetDiamondExtraCount(type);

    public void SetDiamondExtraCount(int type, int count)
    {
        if (IsNormalBox(type))
            userInfo.DiamondNormalExtraCount = count;
        else
            userInfo.DiamondLargeExtraCount = count;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
        userInfo.Refresh();
    }

    private static bool IsNormalBox(int type) => type == (int)TimeBoxType.BoxChoose_DiamondNormal;
}
