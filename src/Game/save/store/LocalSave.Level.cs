using Game.App;
using Game.Battle;
using Game.Core;
using Game.Ui;

namespace Game.Save;

/// <summary>The player's level, which the server decides. Each new level is celebrated once, but never during a battle.</summary>
public sealed partial class LocalSave
{
    /// <summary>How often the celebration of a level looks whether its turn has come.</summary>
    private const float LevelUpPauseSeconds = 0.3f;

    /// <summary>
    /// Windows that tell of something else, and the pause between two of them. What has come may hold the experience for a new level.
    /// </summary>
    private static readonly string[] otherNews =
    [
        NameConst.RaidRewardMediator, NameConst.ShowGetRewardMediator, NameConst.BuildSuccessMediator, NameConst.CurrencyLockMediator,
        NameConst.NewFunctionMediator, NameConst.UnlockStageMediator, NameConst.MaskModuleMediator,
    ];

    private Sequence? levelUpDelay;
    private Action? onLevelUpClosed;

    /// <summary>The level that waits to be celebrated; -1 when none does.</summary>
    public int ShowUpLevel = -1;

    /// <summary>Set while a step of the tutorial runs.</summary>
    public bool IsGuideNow;

    /// <summary>Whether a character of the tutorial is talking now.</summary>
    public static bool IsGuideTalking => Mvc.Patterns.Facade.Instance.HasMediator("GuideChatMediator");

    public int GetLevel() => userInfo.Level;

    public long GetExp() => userInfo.Exp;

    public int GetExpByLevel(int level) => LocalModelManager.Instance.Character_Level.GetExp(level);

    /// <summary>How much of the way to the next level is done, 0 to 1. At the highest level there is no way left.</summary>
    public float LevelProgress =>
        GetLevel() >= LocalModelManager.Instance.Character_Level.GetMaxLevel() ? 1 : GetExp() / (float)GetExpByLevel(GetLevel());

    /// <summary>Takes over the level that the server has told.</summary>
    /// <param name="request">Whether the badge of the talents is checked again.</param>
    /// <param name="showLevelUp">Whether a new level is celebrated.</param>
    public void SetLevel(int level, bool request, bool showLevelUp)
    {
        var hasRisen = userInfo.Level < level;
        userInfo.Level = level;
        if (hasRisen)
        {
            if (showLevelUp)
                ShowUpLevel = level;
            Notice.Send(NotifyConst.MainUI.MainUI_UpdateExp);
        }

        if (!showLevelUp)
        {
            if (GetShowUpLevel() < level)
                SetShowUpLeve(level);
            ShowUpLevel = -1;
        }

        if (request && level > 1)
            Notice.Send(NotifyConst.MainUI.MainUI_CardRedCountUpdate);
        SaveUserInfo(updateUI: false);
    }

    /// <summary>
    /// Takes over the level at the log-in. One that waited to be celebrated when the game was closed goes on waiting, and so does one that was
    /// reached in a battle while the line was broken.
    /// </summary>
    public void LoadLevel(int level)
    {
        var celebratedLevel = GetShowUpLevel(); // 0 when he has never played here
        var isWaiting = userInfo.Level == level && celebratedLevel > 0 && celebratedLevel < level;
        SetLevel(level, request: false, showLevelUp: isWaiting || GameLogic.InGame);
        if (isWaiting)
            ShowUpLevel = level;
    }

    public void SetExp(int exp)
    {
        userInfo.Exp = exp;
        SaveUserInfo(updateUI: false);
    }

    /// <summary>The highest level that was celebrated.</summary>
    public int GetShowUpLevel() => PlayerPrefsEncrypt.GetInt($"{CharGUID}show_up_level");

    public void SetShowUpLeve(int level)
    {
        PlayerPrefsEncrypt.SetInt($"{CharGUID}show_up_level", level);
        if (ShowUpLevel <= level)
            ShowUpLevel = -1;
    }

    /// <summary>Celebrates the level that waits for it, unless the tutorial is running.</summary>
    /// <param name="delay">Seconds until the window opens.</param>
    public void OpenLevelUpPanel(float delay, Action? onClose)
    {
        if (IsGuideNow || IsGuideTalking)
        {
            Purse.ShowWithheld();
            return;
        }

        onLevelUpClosed = onClose;
        levelUpDelay?.Kill();
        levelUpDelay = Tweens.After(delay, ShowLevelUp);
    }

    private void ShowLevelUp()
    {
        var facade = Mvc.Patterns.Facade.Instance;
        var isFighting = GameLogic.InGame && !facade.HasMediator(NameConst.GameOverModuleMediator);
        // What opens behind a curtain is closed with it. The end of the run asks again, and so does home.
        if (ShowUpLevel < 1 || isFighting || facade.HasMediator(NameConst.BattleLoadMediator))
            return;
        if (Array.Exists(otherNews, facade.HasMediator))
        {
            levelUpDelay = Tweens.After(LevelUpPauseSeconds, ShowLevelUp);
            return;
        }

        Notice.Send(NotifyConst.Windows.LevelUp, new LevelUpProxy.Transfer { level = ShowUpLevel, onclose = onLevelUpClosed });
        ShowUpLevel = -1;
    }
}
