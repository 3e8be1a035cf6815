using Game.Battle;
using Game.Save;
using Game.Services;
using Game.Ui;
using Qel.Net;
using static Game.Ui.WindowID;

namespace Game.Core;

/// <summary>What the player sees first on the home screen.</summary>
public sealed partial class ApplicationEvent
{
    /// <summary>How long the player must have been away for the village to welcome him back.</summary>
    private const int WelcomeAfterSeconds = 3600;

    /// <summary>The events that open a season, each with the mode that is played in it.</summary>
    private static readonly (int Event, int Mode)[] seasons =
    [
        (GameEvent.SeasonPlay, Station.Season), (GameEvent.SeasonPlay2, Station.Season2),
    ];

    /// <summary>The windows of a player's arrival: the login, and those that open after it.</summary>
    private static readonly WindowID[] greetingWindows =
    [
        WindowID_Login, WindowID_CheckBattleIn, WindowID_MailInfo, WindowID_OffLine, WindowID_AdHarvest,
    ];

    /// <summary>Windows that lead to a battle or to a new login, after which the player is asked anyway whether to go on.</summary>
    private static readonly WindowID[] leavingWindows = [WindowID_Account, WindowID_NetDoing, WindowID_BattleLoad, WindowID_CheckBattleIn];

    /// <summary>Whether one of the greetings is open. News of the village wait until then, so that they don't lie over it.</summary>
    public static bool IsGreeting => Array.Exists(greetingWindows, WindowUI.IsWindowOpened)
        || (WaitingOffers.Instance.IsGreetingDue && WindowUI.IsWindowOpened(WindowID_CreateName));

    /// <summary>Whether the village has gathered something for the player that he has not taken yet.</summary>
    public static bool WasAway => LocalSave.Instance.base_lg.GetOfflineTime() >= WelcomeAfterSeconds;

    /// <summary>Opens what the player should see first when he has arrived on the home screen. False when there is nothing.</summary>
    public static bool check_app_start()
    {
        var save = LocalSave.Instance;
        save.Resumption.Find();
        var isLoggedIn = !WindowUI.IsWindowOpened(WindowID_Account);
        if (isLoggedIn && save.Resumption.CheckOffer())
        {
            WaitingOffers.Instance.IsGreetingDue = true;
            if (!WindowUI.IsWindowOpened(WindowID_GuideChat))
                return Show(WindowID_CheckBattleIn);
            AskToResumeBattleLater();
        }

        if (isLoggedIn && save.Resumption.ClosedText is { } closedText)
        {
            save.Resumption.Forget();
            GameLogic.Hold.BattleData.SetHeroMode(Station.Story);
            WindowUI.Ask(new() { content = LanguageManager.Instance.GetLanguageByTID(closedText), isShowCanel = false });
        }

        // A hero gets his name before he is welcomed back: he is asked for it as soon as the login has gone.
        var isNameWanted = save.NeedsName && (WindowUI.IsWindowOpened(WindowID_Login) || WindowUI.IsWindowOpened(WindowID_CreateName));
        if (isLoggedIn && isNameWanted && WasAway)
        {
            WaitingOffers.Instance.IsGreetingDue = true;
            return true;
        }

        return TryShowGreeting();
    }

    /// <summary>
    /// Opens the first window that waits for a player who has been away: mail, what was earned meanwhile, or the harvest. False
    /// when there is none.
    /// </summary>
    public static bool TryShowGreeting()
    {
        var save = LocalSave.Instance;
        var isLoggedIn = !WindowUI.IsWindowOpened(WindowID_Account);
        WaitingOffers.Instance.IsGreetingDue = false;
        if (isLoggedIn && save.RunData.IsSeasonNeedRollBack)
            AskToRestartSeason(save);
        if (save.mSaveData.mMail.CheckMainPop())
            return true;
        if (isLoggedIn && WasAway)
            return Show(WindowID_OffLine);
        save.Talents.FillBasket();
        var isHarvestReady = isLoggedIn && NetManager.NetTime >= 1 && save.Talents.HasBasket()
            && save.mSaveData.mHarvest.get_can_reward();
        return isHarvestReady && Show(WindowID_AdHarvest);
    }

    /// <summary>
    /// Asks whether the player wants to go on with a battle, as soon as the guide has nothing to teach any more. The guide goes first.
    /// </summary>
    public static void AskToResumeBattleLater() => Tweens.New().InRealTime().Wait(1).Call(static () =>
    {
        if (!LocalSave.Instance.Resumption.CheckOffer()
            || !WindowUI.IsWindowOpened(WindowID_Main) || leavingWindows.Any(WindowUI.IsWindowOpened))
            return;
        if (LocalSave.Instance.IsGuideNow || WindowUI.IsWindowOpened(WindowID_GuideChat))
            AskToResumeBattleLater();
        else
            Show(WindowID_CheckBattleIn);
    });

    /// <summary>Says that a season's progress starts afresh, because the server has found it wrong. The player can only agree.</summary>
    private static void AskToRestartSeason(LocalSave save)
    {
        var mode = Array.Find(seasons, season => save.IsCarnivalOpen(season.Event)).Mode;
        if (mode == 0)
            return;
        WindowUI.Ask(new()
        {
            content = LanguageManager.Instance.GetLanguageByTID("赛季数据异常，将重置进度"),
            isShowCanel = false,
            callback = Restart,
            canelcallback = Restart, // by the back key
        });

        void Restart() => save.base_lg.Game_SeasonSail(mode, save.RunData.GetMaxWeeks(mode));
    }

    private static bool Show(WindowID id)
    {
        WindowUI.ShowWindow(id);
        return true;
    }
}
