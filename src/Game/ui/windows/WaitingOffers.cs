using Game.Core;
using Game.Save;
using Mvc.Interfaces;
using static Game.Services.GameTexts;
using static Game.Ui.WindowID;

namespace Game.Ui;

/// <summary>
/// Windows that come by themselves, as soon as nothing else is in their way: what has begun where the player cannot see it, and offers.
/// </summary>
public sealed class WaitingOffers
{
    /// <summary>In place of a kind of offers: whatever waits.</summary>
    private const int Next = 0;

    private const int Pause = 600;

    private static readonly int[] inTurn = [OpenOffers.Cards, OpenOffers.Several, OpenOffers.Single, OpenOffers.AfterDefeats];

    private static readonly WindowID[] goesBefore =
    [
        WindowID_Login, WindowID_CreateName, WindowID_GuideChat, WindowID_CheckBattleIn,
        WindowID_OffLine, WindowID_AdHarvest, WindowID_MailInfo,
        WindowID_LevelUp, WindowID_PopWindow, WindowID_BuildSuccess, WindowID_NewFunction,
        WindowID_ZhouMuUnLock, WindowID_SaiJiEnterUI, WindowID_NewSaiJiEnterUI,
        WindowID_ForwardGift, WindowID_ForwardGift2, WindowID_GiftCradUI,
        WindowID_LimitNewGiftUI, WindowID_RecommendGoodsUI, WindowID_BlessingUI,
    ];

    public static WaitingOffers Instance => Singletons.Get<WaitingOffers>();

    /// <summary>Until then nothing comes up by itself, in seconds since the start of the game.</summary>
    public double QuietUntil { get; set; }

    /// <summary>Whether the player has come back to a battle, or without a name, and nobody has welcomed him yet.</summary>
    public bool OwesGreeting { get; set; }

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>Opens a window unless something is in its way.</summary>
    public static bool Show(WindowID window, IProxy arguments) => CanShow(window) && WindowUI.ShowWindow(window, arguments);

    /// <summary>Shows one of the offers that have opened in the meantime.</summary>
    public void ShowNext() => ShowInTurn(static () => Array.ForEach(inTurn, Instance.Show));

    /// <summary>
    /// Shows the offer for something that the player has just reached. He finds it at home, too, when it is not its turn.
    /// </summary>
    public void ShowMilestone(LimitNewGiftProxy offer) => ShowInTurn(() => Show(WindowID_LimitNewGiftUI, offer));

    /// <summary>Shows the offers of a kind that wait. What cannot be shown yet goes on waiting.</summary>
    public void Show(int kind)
    {
        ForgetOver();
        switch (kind)
        {
            case Next:
                ShowNext();
                break;
            case OpenOffers.Single:
                ShowSingle();
                break;
            case OpenOffers.Several:
                ShowAll(Save.ForwardPreciseIDList, WindowID_ForwardGift2);
                break;
            case OpenOffers.AfterDefeats:
                ShowAll(Save.ForwardPreciseIDList4, WindowID_RecommendGoodsUI);
                break;
            case OpenOffers.Cards:
                ShowAll(Save.CardPreciseIDList, WindowID_GiftCradUI);
                break;
        }
    }

    /// <summary>Shows offers of which somebody has made a list.</summary>
    public void Show(int kind, ForwardGiftProxy.Transfer chosen)
    {
        if (chosen.PreciseIDList.Count == 0 || LocalSave.IsInBattle)
            return;
        var window = kind == OpenOffers.Cards ? WindowID_GiftCradUI : WindowID_ForwardGift2;
        if (Show(window, new ForwardGiftProxy(chosen)))
            Save.HaveShowForwardGift3 = true;
    }

    /// <summary>Tells who has bought something before that first purchases bring more again.</summary>
    public void TellStallReset()
    {
        if (LocalSave.IsInBattle || Save.CustomData[PlayerSlot.StallIsReset] < 1 || !CanShow(WindowID_ChargeReSetTipsUI))
            return;
        if (Save.RunData.IsSeasonNeedRollBack || Save.Resumption.IsDue())
            return;
        if (!Save.FirstSteps.HasNeverPaid())
            WindowUI.ShowWindow(WindowID_ChargeReSetTipsUI);
        Save.SetCustomData(PlayerSlot.StallIsReset, 0);
    }

    /// <summary>Something was offered: the next one comes after a good while, also if it is the same for another reason.</summary>
    public void Rest() => QuietUntil = GameTime.Real + Pause;

    /// <summary>What the player is doing goes before any offer, and so does a new level; one offer goes before the next.</summary>
    public static bool CanShow(WindowID window) =>
        !Save.IsGuideNow && Save.ShowUpLevel < 1 && !Array.Exists([.. goesBefore, window], WindowUI.IsWindowOpened);

    /// <summary>Tells of what has begun, or is free; else shows an offer, and the next one after a good while.</summary>
    private void ShowInTurn(Action offer)
    {
        // The home screen opens behind the login, which first looks what else greets the player.
        if (WindowUI.IsWindowOpened(WindowID_Login))
            return;
        // Who is still asked for his name has been offered nothing yet.
        if (WindowUI.IsWindowOpened(WindowID_CreateName))
            return;
        if (OwesGreeting && CanShow(WindowID_OffLine) && ApplicationEvent.Greet() || GameTime.Real < QuietUntil)
            return;
        if (!TellNews())
            offer();
        if (Array.Exists(goesBefore, WindowUI.IsWindowOpened))
            Rest();
    }

    /// <summary>An offer may have ended, or been bought at home, while it waited: over night, or through a long battle.</summary>
    private static void ForgetOver()
    {
        var offers = Save.Offers;
        foreach (var waiting in (List<int>[])[Save.CardPreciseIDList, Save.ForwardPreciseIDList, Save.ForwardPreciseIDList4])
            waiting.RemoveAll(id => !offers.CanBuy(id));
        if (!offers.CanBuy(Save.ForwardPreciseID))
            Save.ForwardPreciseID = -1;
    }

    private static void ShowSingle()
    {
        if (Save.ForwardPreciseID < 0)
            return;
        if (Show(WindowID_ForwardGift, new ForwardGiftProxy(new() { PreciseID = Save.ForwardPreciseID })))
            Save.ForwardPreciseID = -1;
    }

    private static void ShowAll(List<int> waiting, WindowID window)
    {
        if (waiting.Count > 0 && Show(window, new ForwardGiftProxy(new() { PreciseIDList = [.. waiting] })))
            waiting.Clear();
    }

    /// <returns>False when the player has heard everything.</returns>
    private static bool TellNews()
    {
        if (Save.Badges.SeasonNow is { Phase: SeasonPhase.Played } season
            && season.Key(Save.RunData).GetCarnivalTime() != Save.CustomData[PlayerSlot.SeenSeason])
            return CanShow(season.Welcome) && WindowUI.ShowWindow(season.Welcome);
        return TellDefence() || TellFirstMorning();
    }

    private static bool TellDefence()
    {
        if (Save.Badges.DefenceNow is not { IsFought: true } defence
            || Save.carnival_lg.FindCarnivalStatus((ushort)defence.Battle) is not { ActiveTime: var begun })
            return false;
        if (Save.CustomData[PlayerSlot.SeenDefence] == (int)begun || !CanShow(WindowID_BuLuoUI))
            return false;
        Save.SetCustomData(PlayerSlot.SeenDefence, (int)begun);
        WindowUI.Ask(new()
        {
            title = Text("战斗进行中"),
            content = Text("瞭望台警报"),
            sureName = Text("前往"),
            callback = static () => WindowUI.ShowWindow(WindowID_BuLuoUI),
        });
        return true;
    }

    private static bool TellFirstMorning()
    {
        // The first day has enough to tell.
        if (!Save.Badges.HasFirstMorning() || Save.Events.EventDay(GameEvent.FirstMornings) < 1)
            return false;
        if (Save.CustomData[PlayerSlot.SeenMorning] > 0 || !CanShow(WindowID_BlessingUI))
            return false;
        Save.base_lg.UpdateCustomData(PlayerSlot.SeenMorning, 1, reset: true);
        return WindowUI.ShowWindow(WindowID_BlessingUI); // its first page
    }
}
