using System.Text.Json.Serialization;
using Game.App;
using Qel.Util;

namespace Game.Save;

public sealed partial class LocalSave
{
    public enum TimeBoxType
    {
        BoxChoose_DiamondLarge = 1023,
        BoxChoose_DiamondNormal = 1026,
    }

    /// <summary>The two diamond boxes of the shop give a free draw after some time.</summary>
    public sealed class TimeBoxData : LocalSaveBase
    {
        public Dictionary<TimeBoxType, TimeBoxOne> list = [];

        public void Init()
        {
            foreach (var type in (ReadOnlySpan<TimeBoxType>)[TimeBoxType.BoxChoose_DiamondLarge, TimeBoxType.BoxChoose_DiamondNormal])
                if (list.TryAdd(type, new()))
                    Refresh();
        }

        public long GetTime(TimeBoxType type) => list.GetValueOrDefault(type)?.time ?? 0;

        public void SetTime(TimeBoxType type, long time)
        {
            if (!list.TryGetValue(type, out var box))
                return;
            box.time = time;
            Refresh();
        }

        public int GetCount(TimeBoxType type) => list.GetValueOrDefault(type)?.count ?? 0;

        public bool IsMaxCount(TimeBoxType type) => list.GetValueOrDefault(type)?.IsMax ?? false;

        public void UpdateCount(TimeBoxType type, int value, bool over)
        {
            if (!list.TryGetValue(type, out var box))
                return;
            box.UpdateCount(value, over);
            UpdateRedNode(type);
            Refresh();
        }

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
            if (!list.TryGetValue(type, out var box) || box.maxcount == 0 || now - GameConfig.GetBoxChooseTime((int)type) < box.time)
                return false;
            SetTime(type, now);
            return true;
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

        public void UpdateCount(int value, bool over)
        {
            count += value;
            if (value > 0 && !over)
                count = Math.Clamp(count, 0, maxcount);
        }

        public void SetCount(int value) => count = value;
    }

    public long GetTimeBoxTime(TimeBoxType type) => mTimeBox.GetTime(type);

    public void SetTimeBoxTime(TimeBoxType type, long time) => mTimeBox.SetTime(type, time == 0 ? Utils.GetTimeStamp() : time);

    /// <summary>1 while a free draw is ready.</summary>
    public int GetTimeBoxCount(TimeBoxType type) => IshaveFreeCount((int)type) ? 1 : 0;

    public void UsserInfo_SetTimeBoxCount(TimeBoxType type, int count) => mTimeBox.SetCount(type, count);

    public void Modify_TimeBoxCount(TimeBoxType type, int count, bool over)
    {
        if (count < 0 && IsTimeBoxMax(type))
        {
            SetTimeBoxTime(type, Utils.GetTimeStamp());
            SetCustomData(type == TimeBoxType.BoxChoose_DiamondNormal ? 1 : 2, (int)TimeAPI.GetTime());
        }

        mTimeBox.UpdateCount(type, count, over);
    }

    public bool IsTimeBoxMax(TimeBoxType type) => mTimeBox.IsMaxCount(type);

    public bool IsBoxOpenFree(TimeBoxType type) => mTimeBox.IsBoxOpenFree(type);

    public List<DropData> GetDropTimeBoxRandom() =>
        LocalModelManager.Instance.Box_TimeBox.GetBeanById(Stage_GetStage()) is { } row ? LocalModelManager.Instance.Drop_Drop.GetDropList(row.DropId) : [];

    /// <summary>Draws that the player has beside the free ones.</summary>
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

    public void Modify_DiamondExtraCount(int type, int count)
    {
        if (IsNormalBox(type) && count > 0 && userInfo.DiamondNormalExtraCount == 0)
            mGuideData.check_diamondbox_first_open();
        base_lg.UpdateMoney(IsNormalBox(type) ? Currency.SmallDraws : Currency.GreatDraws, count);
        SetDiamondExtraCount(type, count + (IsNormalBox(type) ? userInfo.DiamondNormalExtraCount : userInfo.DiamondLargeExtraCount));
    }

    private static bool IsNormalBox(int type) => type == (int)TimeBoxType.BoxChoose_DiamondNormal;
}
