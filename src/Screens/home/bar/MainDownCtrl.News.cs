using Game.App;
using Screens.Shared;

namespace Screens.Home;

/// <summary>Updates the badges of the shop and of the tribe when something has come with time: a free draw, or a finished house.</summary>
public sealed partial class MainDownCtrl
{
    private static readonly Func<bool>[] timedNews =
    [
        static () => ChestKind.Wicker.IsFree,
        static () => ChestKind.Oak.IsFree,
        static () => ChestKind.Wicker.HasVideo,
        static () => Save.PetCare.HasFreeDraw(),
        static () => Save.Village.HasFinishedHouse(),
    ];

    private Sequence? ticks;
    private int newsCount;

    public void UpdateTimeBox()
    {
        ticks?.Kill();
        ticks = Tweens.Every(1, UpdateBoxTime);
        newsCount = 0;
        UpdateBoxTime();
    }

    public void UpdateBoxTime()
    {
        var count = timedNews.Count(static hasCome => hasCome());
        if (count == newsCount)
            return;
        newsCount = count;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
        Notice.Send(NotifyConst.MainUI.MainUI_TribeRedCountUpdate);
    }
}
