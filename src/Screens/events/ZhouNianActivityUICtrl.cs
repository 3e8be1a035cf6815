using Screens.Shared;

namespace Screens.Events;

/// <summary>The window for the game's birthday.</summary>
[Window(WindowID.WindowID_ZhouNianActivityUI, "ZhouNianQing/ZhouNianQingFestivalUiPanel", Layer = eFront, IsPop = false)]
[Listens(NotifyConst.On_KaiFuSign_Update_OnCall)]
public sealed partial class ZhouNianActivityUICtrl() : EventHub(WindowID.WindowID_ZhouNianActivityUI, "周年庆活动", order: 190)
{
    [View] private Toggle SignBtn = null!;
    [View] private SceneObject SignParent = null!;

    protected override IReadOnlyList<Tab> Tabs =>
        [new(0, SignBtn, PageDuring(GameEvent.Birthday, "ZhouNianQing/ZhouNianQingSignUiPanel", SignParent))
        {
            Name = "累计签到",
            IsDue = Save.Badges.HasBirthdayMorning,
        }];
}
