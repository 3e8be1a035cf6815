using Game.App;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Patterns;

namespace Game.Battle;

// The defence of the tribe: a gauge of wonder brings skills and takes them away.
public sealed partial class MapCreator
{
    private const string RemovalKey = "RemoveWonderfulSkill", SettledKey = "qiyuRemoveRommID", PromisedKey = "WonderfulPromised";

    /// <summary>The skill with which every such run begins.</summary>
    private const int BaseSkill = 9900000;

    private WonderfulFightData? wonderfulData;

    public bool IsWonderfulFight() => Battle.IsDefence;

    public bool IsLastOfStage => roomid == Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(stageid);

    /// <summary>No skill of wonder goes any more: it is the last room, or one has gone in this room already.</summary>
    public bool IsWonderSettled => IsLastOfStage || roomid == LocalSave.Instance.Notes.Get(SettledKey, -1);

    public void InitWonderful()
    {
        if (GameLogic.Self is not { } hero || !IsWonderfulFight())
            return;
        var save = LocalSave.Instance;
        wonderfulData ??= new();
        // The battle was left while the player had to give a skill away.
        if (save.Notes[RemovalKey] == 1)
            WonderfulFightData.ShowInfo(NotifyConst.On_RemoveWonderfulSkill);
        if (!hero.IsLearnSkill(BaseSkill))
        {
            hero.LearnSkill(BaseSkill, 1, true);
            save.BattleIn?.Learn(BaseSkill, 1);
        }

        if (!save.Resumption.IsDue() && roomid != 0 && !IsWizardRoom())
            wonderfulData.AddWonderfulValue_IntoRoom();
        var promised = save.Notes[PromisedKey];
        if (promised <= 0)
            return;
        save.Notes.Forget(PromisedKey);
        PromiseWonderfulValue(promised, 0.6f, showTip: false);
    }

    public void AddWonderfulValue(int value, bool showTip)
    {
        if (IsWonderfulFight())
            wonderfulData?.AddWonderfulValue(value, showTip);
    }

    /// <summary>
    /// Wonder that comes when the battle goes on. Who leaves the room or closes
    /// the game before that has it in the next one, or when he is back.
    /// </summary>
    public void PromiseWonderfulValue(int value, float seconds, bool showTip)
    {
        var notes = LocalSave.Instance.Notes;
        notes[PromisedKey] += value;
        After(seconds, () =>
        {
            notes[PromisedKey] -= value;
            AddWonderfulValue(value, showTip);
        });
    }

    /// <param name="value">How much; its sign does not count.</param>
    public void SubtractWonderfulValue(int value)
    {
        if (IsWonderfulFight())
            wonderfulData?.SubtractWonderfulValue(Math.Abs(value));
    }

    /// <summary>Takes a skill of wonder from the hero, and no other one in this room.</summary>
    public void RemoveWonderfulSkill(EntityBase hero, int skill)
    {
        hero.RemoveSkill(skill);
        LocalSave.Instance.Notes[SettledKey] = roomid;
        Notice.Send(NotifyConst.On_UpdateWonderfulInfo, skill);
    }
}

/// <summary>The gauge of wonder. When it is full, a skill is offered; when it falls below nothing, one has to go.</summary>
public sealed class WonderfulFightData
{
    private const string ValueKey = "WonderfulValue";
    private const int Full = 100, ForRoom = 25, MostSkills = 5;

    private int wonderfulValue = Save.Notes[ValueKey];

    /// <summary>How many skills of wonder the hero has.</summary>
    public int wonderfulCount => GameLogic.Self?.GetWonderfulSkillCount() ?? 0;

    private static LocalSave Save => LocalSave.Instance;

    private static bool StandsStill => GameLogic.Self?.IsSkillActive(EventWonderfulStatueCtrl.Doom) == true;

    /// <summary>Lets the window of wonder open, and tells it why.</summary>
    public static void ShowInfo(string reason)
    {
        Save.SetUICtrlOpenEvent(new Notification(reason));
        WindowUI.ShowWindow(WindowID.WindowID_WonderfulFightInfo);
    }

    public void AddWonderfulValue_IntoRoom() => AddWonderfulValue(ForRoom, showTip: true);

    public void AddWonderfulValue(int value, bool showTip)
    {
        if (value == 0 || StandsStill || wonderfulCount >= MostSkills)
            return;
        if (showTip && Color.TryParse("#FD6CFDFF", out var violet))
            GameLogic.AppendTextChange(LanguageManager.Instance.GetLanguageByTID("奇遇值-%s1", value), violet, HitType.SkillTips, 1);
        var isFull = wonderfulValue + value >= Full;
        SetValue(wonderfulValue + value - (isFull ? Full : 0));
        if (isFull)
            ShowInfo(NotifyConst.On_AddWonderfulSkill);
        else
            Tell();
    }

    public void SubtractWonderfulValue(int value)
    {
        if (value == 0 || StandsStill)
            return;
        var left = value == Full ? 0 : wonderfulValue - value;
        var loses = left < 0 && wonderfulCount > 0;
        SetValue(loses ? left + Full : Math.Max(0, left));
        if (!loses)
            WindowUI.CloseWindow(WindowID.WindowID_WonderfulFightInfo);
        Tell();
        if (loses)
            ShowInfo(NotifyConst.On_RemoveWonderfulSkill);
    }

    private static void Tell() => Notice.Send(NotifyConst.On_UpdateWonderfulInfo);

    private void SetValue(int value)
    {
        wonderfulValue = value;
        Save.Notes[ValueKey] = value;
    }
}
