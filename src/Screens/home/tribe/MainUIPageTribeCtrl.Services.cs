using Game.App;
using Game.Battle;
using LuaInterfaces;
using SdkManager = Sdk.SdkManager;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>
/// Services that the publisher offers beside the game. They differ by build and platform, and the application around the game provides
/// most of them.
/// </summary>
public sealed partial class MainUIPageTribeCtrl
{
    /// <summary>Rows of the configuration.</summary>
    private const int FreePackRow = 231, FreePackDaysRow = 10041, OfferWallPlatformsRow = 10070, RecallLevelRow = 10079;

    private const int Japanese = 22, Russian = 30, English = 10, TraditionalChinese = 41; // languages
    private const int Android = 11, Workshop = 7; // platforms
    private const int SocialLight = 10008526;

    [View] private HomeButton FreeGiftBtn = null!, FaceBookBtn = null!, SNSBtn = null!,
        VK_Btn = null!, JiFenQiangBtn = null!, LaoWanJiaHuiGuiBtn = null!;

    private static int Platform => BaseInterface.GetRunPlatform();

    private static int Language => LanguageManager.Instance.GetLanguageID();

    private void InitServices()
    {
        AddOffer(FreeGiftBtn, new(WindowID_Main, "0元礼包")
        {
            IsLive = HasFreePack,
            SecondsLeft = static () =>
            {
                var end = Save.GetServerOpenTime() + GameConfig.GetValue<int>(FreePackDaysRow) * (long)TimeAPI.Day;
                return (int)(end - (long)TimeAPI.GetTime());
            },
            Open = static () =>
                Save.OnCharge(GameConfig.GetValue<int>(FreePackRow), (int)Com.Define.UI_EVENT_TYPE.UI_EVENT_FREE_PURCHASE_CHARGE),
        });
        Add(SNSBtn, new(WindowID_SNS, "SNS") { IsLive = static () => GameConfig.IsOperation_Ostrel });
        Add(FaceBookBtn, new(WindowID_Main, Name: "")
        {
            IsLive = static () => GameConfig.IsShowAllLang && Language != Japanese && GameConfig.IsFBShow,
            Open = static () => SdkManager.Instance.GameCall(GameConfig.IsOperation_Ostrel ? "FacebookShareGame" : "GameStartForGift"),
            Effect = SocialLight,
            IsLit = static () => GameConfig.IsFbEffectShow,
        });
        Add(VK_Btn, new(WindowID_Main, Name: "")
        {
            IsLive = static () =>
                GameConfig.IsShowAllLang && Language == Russian && BaseInterface.GetGameConfig("IS_VK_SHOW", "0") == "1",
            Open = static () => SdkManager.Instance.GameCall("ShowVKUI"),
        });
        Add(JiFenQiangBtn, new(WindowID_Main, "广告积分墙")
        {
            IsLive = static () => Tables.Config_config.GetValueList(OfferWallPlatformsRow).Contains(Platform),
            Open = static () => SdkManager.Instance.GameCall("showOfferWall"),
        });
        Add(LaoWanJiaHuiGuiBtn, new(WindowID_Main, "回归奖励")
        {
            IsLive = static () => GameConfig.IsRecallShow && Save.GetLevel() >= GameConfig.GetValue<int>(RecallLevelRow),
            Open = static () =>
            {
                var attack = GameLogic.SelfAttributeShow(isUI: true).attribute.AttackValue.Value;
                SdkManager.Instance.GameCall("showKRGift", ("attack", attack.ToString()));
            },
        });
    }

    private static bool HasFreePack() => HasThankYouOffers() && Platform is Android or Workshop;

    /// <summary>Whether this build thanks its players with a pack, or with a service of their own.</summary>
    private static bool HasThankYouOffers() =>
        GameConfig.IsShowAllLang && !PaidCards.AreWeekCardsWithheld() && BaseInterface.GetGameConfig("HideSuperVip", "0") != "1";
}
