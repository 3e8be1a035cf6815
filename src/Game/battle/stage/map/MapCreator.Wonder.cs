using Game.App;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Patterns;

namespace Game.Battle;

// The defence of the tribe. A wonder gauge gives the hero skills and takes them away.
public sealed partial class MapCreator
{
    private const string RemovalKey = "RemoveWonderfulSkill";
    private const string LostSkillRoomKey = "qiyuRemoveRommID";
    private const string PendingValueKey = "WonderfulPromised";
    private const string BargainKey = "StatueBargain";

    [IdOf("Goods_goods")] private const int StatueGoods = 9032;

    /// <summary>The skill with which every such run begins.</summary>
    private const int SenseOfWonderSkill = 9900000;

    private WonderfulFightData? wonderfulData;

    public bool IsLastOfStage => roomid == Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(stageid);

    /// <summary>Whether the hero loses no more skills of the gauge here: in the last room, or after he has lost one in this room.</summary>
    public bool AreSkillsSafe => IsLastOfStage || roomid == LocalSave.Instance.Notes.Get(LostSkillRoomKey, -1);

    public bool IsWonderfulFight => Battle.IsDefence;

    public void InitWonderful()
    {
        if (GameLogic.Self is not { } hero || !IsWonderfulFight)
            return;
        var save = LocalSave.Instance;
        wonderfulData ??= new();
        // The battle was interrupted while the player had to give a skill away.
        if (save.Notes[RemovalKey] == 1)
            WonderfulFightData.ShowInfo(NotifyConst.On_RemoveWonderfulSkill);
        if (!hero.IsLearnSkill(SenseOfWonderSkill))
        {
            hero.LearnSkill(SenseOfWonderSkill, 1, isAdded: true);
            save.BattleIn?.Learn(SenseOfWonderSkill, 1);
        }

        if (!save.Resumption.CheckOffer() && roomid != 0 && !IsWizardRoom())
            wonderfulData.AddWonderfulValue_IntoRoom();
        var pendingValue = save.Notes[PendingValueKey];
        if (pendingValue <= 0)
            return;
        save.Notes.Forget(PendingValueKey);
        AddWonderfulValueLater(pendingValue, seconds: 0.6f, showTip: false);
    }

    public void AddWonderfulValue(int value, bool showTip)
    {
        if (IsWonderfulFight)
            wonderfulData?.AddWonderfulValue(value, showTip);
    }

    /// <summary>
    /// Adds to the gauge after some seconds. If the hero leaves the room or the game is closed before that, the value is added in the next
    /// room, or when the battle is taken up again.
    /// </summary>
    public void AddWonderfulValueLater(int value, float seconds, bool showTip)
    {
        var notes = LocalSave.Instance.Notes;
        notes[PendingValueKey] += value;
        After(seconds, () =>
        {
            notes[PendingValueKey] -= value;
            AddWonderfulValue(value, showTip);
        });
    }

    /// <param name="value">By how much the gauge falls; the sign makes no difference.</param>
    public void SubtractWonderfulValue(int value)
    {
        if (IsWonderfulFight)
            wonderfulData?.SubtractWonderfulValue(Math.Abs(value));
    }

    /// <summary>Notes that the player has struck his bargain with the statue of this room. There is one.</summary>
    public static void NoteBargain() => Save.RoomChance[BargainKey] = 1;

    /// <summary>Takes a skill of the gauge from the hero. In this room he loses no other.</summary>
    public void RemoveWonderfulSkill(EntityBase hero, int skill)
    {
        hero.RemoveSkill(skill);
        LocalSave.Instance.Notes[LostSkillRoomKey] = roomid;
        Notice.Send(NotifyConst.On_UpdateWonderfulInfo, skill);
    }

    /// <summary>Places the statue of the room again, unless the player is done with it.</summary>
    private void RestoreStatue()
    {
        var hasStatue = levelMain?.GoodsConfig?.Any(static thing => thing.KeyInt == StatueGoods) == true;
        if (hasStatue && Save.RoomChance[BargainKey] == 0)
            CreateWizardDrop(StatueGoods, isRandom: true, isCreate: true);
    }
}

/// <summary>The wonder gauge. When it is full, the hero is offered a skill; when it falls below 0, he loses one.</summary>
public sealed class WonderfulFightData
{
    private const string ValueKey = "WonderfulValue";
    private const int FullValue = 100;
    private const int ValuePerRoom = 25;
    private const int MaxSkills = 5;

    private int wonderfulValue = Save.Notes[ValueKey];

    /// <summary>How many skills of the gauge the hero has.</summary>
    public int wonderfulCount => GameLogic.Self?.GetWonderfulSkillCount() ?? 0;

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>Whether a skill of the hero stops the gauge.</summary>
    private static bool IsStopped => GameLogic.Self?.IsSkillActive(EventWonderfulStatueCtrl.CrownOfTroubleSkill) == true;

    /// <summary>Opens the window of the gauge, and tells it the reason.</summary>
    public static void ShowInfo(string reason)
    {
        Save.SetUICtrlOpenEvent(new Notification(reason));
        WindowUI.ShowWindow(WindowID.WindowID_WonderfulFightInfo);
    }

    public void AddWonderfulValue_IntoRoom() => AddWonderfulValue(ValuePerRoom, showTip: true);

    public void AddWonderfulValue(int value, bool showTip)
    {
        if (value == 0 || IsStopped || wonderfulCount >= MaxSkills)
            return;
        if (showTip && Color.TryParse("#FD6CFDFF", out var violet))
            GameLogic.AppendTextChange(LanguageManager.Instance.GetLanguageByTID("奇遇值-%s1", value), violet, HitType.SkillTips, interval: 1);
        var isFull = wonderfulValue + value >= FullValue;
        SetValue(wonderfulValue + value - (isFull ? FullValue : 0));
        if (isFull)
            ShowInfo(NotifyConst.On_AddWonderfulSkill);
        else
            SendUpdate();
    }

    public void SubtractWonderfulValue(int value)
    {
        if (value == 0 || IsStopped)
            return;
        // The loss of a whole gauge empties it, but costs no skill.
        var surplus = value == FullValue ? 0 : wonderfulValue - value;
        var losesSkill = surplus < 0 && wonderfulCount > 0;
        SetValue(losesSkill ? surplus + FullValue : Math.Max(0, surplus));
        if (!losesSkill)
            WindowUI.CloseWindow(WindowID.WindowID_WonderfulFightInfo);
        SendUpdate();
        if (losesSkill)
            ShowInfo(NotifyConst.On_RemoveWonderfulSkill);
    }

    private static void SendUpdate() => Notice.Send(NotifyConst.On_UpdateWonderfulInfo);

    private void SetValue(int value)
    {
        wonderfulValue = value;
        Save.Notes[ValueKey] = value;
    }
}
