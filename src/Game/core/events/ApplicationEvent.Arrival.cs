using Game.Save;
using Game.Services;
using Game.Ui;
using Qel.Net;
using static Game.Ui.WindowID;

namespace Game.Core;

/// <summary>What the player sees first on the home screen.</summary>
public sealed partial class ApplicationEvent
{
    /// <summary>Seconds away after which the village welcomes the player back.</summary>
    private const int WorthTelling = 3600;

    /// <summary>The events that open a season, each with the mode that is played in it.</summary>
    private static readonly (int Event, int Mode)[] seasons =
    [
        (GameEvent.SeasonPlay, Station.Season), (GameEvent.SeasonPlay2, Station.Season2),
    ];

    /// <summary>The login, and what it opens as it goes.</summary>
    private static readonly WindowID[] greetings =
    [
        WindowID_Login, WindowID_CreateName, WindowID_CheckBattleIn, WindowID_MailInfo, WindowID_OffLine, WindowID_AdHarvest,
    ];

    /// <summary>On the way to a battle or a new login, which ask by themselves whether to go on.</summary>
    private static readonly WindowID[] asking = [WindowID_Account, WindowID_NetDoing, WindowID_BattleLoad, WindowID_CheckBattleIn];

    /// <summary>Set while the player comes home: news of the village would lie over what greets him.</summary>
    public static bool IsGreeting => Array.Exists(greetings, WindowUI.IsWindowOpened);

    private static bool WasAway => LocalSave.Instance.base_lg.GetOfflineTime() >= WorthTelling;

    /// <summary>Opens what the player should see first when he has arrived on the home screen. False when there is nothing.</summary>
    public static bool check_app_start()
    {
        var save = LocalSave.Instance;
        save.Resumption.Find();
        var isLoggedIn = !WindowUI.IsWindowOpened(WindowID_Account);
        if (isLoggedIn && save.Resumption.IsDue())
        {
            WaitingOffers.Instance.OwesGreeting = true;
            if (!WindowUI.IsWindowOpened(WindowID_GuideChat))
                return Show(WindowID_CheckBattleIn);
            AskToGoOnLater();
        }

        // A hero gets his name before he is welcomed back: he is asked for it as soon as the login has gone.
        var isNameWanted = save.IsNameless && (WindowUI.IsWindowOpened(WindowID_Login) || WindowUI.IsWindowOpened(WindowID_CreateName));
        if (isLoggedIn && isNameWanted && WasAway)
        {
            WaitingOffers.Instance.OwesGreeting = true;
            return true;
        }

        return Greet();
    }

    /// <summary>Opens what waits for who has been away. Who went on with his battle first is greeted when he is home again.</summary>
    public static bool Greet()
    {
        var save = LocalSave.Instance;
        var isLoggedIn = !WindowUI.IsWindowOpened(WindowID_Account);
        WaitingOffers.Instance.OwesGreeting = false;
        if (isLoggedIn && save.RunData.IsSeasonNeedRollBack)
            AskForFreshSeason(save);
        if (save.mSaveData.mMail.CheckMainPop())
            return true;
        if (isLoggedIn && WasAway && Show(WindowID_OffLine))
            return true;
        save.Talents.FillBasket();
        return isLoggedIn && NetManager.NetTime >= 1 && save.Talents.HasBasket()
            && save.mSaveData.mHarvest.get_can_reward() && Show(WindowID_AdHarvest);
    }

    /// <summary>
    /// The guide goes before the question whether the player wants to go on
    /// with a battle. It comes back as soon as nothing is taught any more.
    /// </summary>
    public static void AskToGoOnLater() => Tweens.New().RealTime().Wait(1).Call(static () =>
    {
        if (!LocalSave.Instance.Resumption.IsDue() || !WindowUI.IsWindowOpened(WindowID_Main) || asking.Any(WindowUI.IsWindowOpened))
            return;
        if (LocalSave.Instance.IsGuideNow || WindowUI.IsWindowOpened(WindowID_GuideChat))
            AskToGoOnLater();
        else
            Show(WindowID_CheckBattleIn);
    });

    /// <summary>Says that a season's progress starts afresh, because the server has found it wrong. The player can only agree.</summary>
    private static void AskForFreshSeason(LocalSave save)
    {
        var mode = Array.Find(seasons, season => save.IsCarnivalOpen(season.Event)).Mode;
        if (mode == 0)
            return;
        WindowUI.Ask(new()
        {
            content = LanguageManager.Instance.GetLanguageByTID("赛季数据异常，将重置进度"),
            isShowCanel = false,
            callback = () => save.base_lg.Game_SeasonSail(mode, save.RunData.GetMaxWeeks(mode)),
        });
    }

    private static bool Show(WindowID id)
    {
        WindowUI.ShowWindow(id);
        return true;
    }
}
