using Game.App;
using Game.Battle;
using LuaInterfaces;
using SdkManager = Sdk.SdkManager;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>
/// What the publisher offers beside the game. Each build and platform has its own; most are answered by the application around the game.
/// </summary>
public sealed partial class MainUIPageTribeCtrl
{
    private const int FreePack = 231, FreePackDays = 10041, OfferWallPlatforms = 10070, RecallLevel = 10079;
    private const int Japanese = 22, Russian = 30, English = 10,
        TraditionalChinese = 41, Android = 11, Workshop = 7, SocialLight = 10008526;

    [View] private HomeButton FreeGiftBtn = null!, FaceBookBtn = null!, SNSBtn = null!,
        VK_Btn = null!, JiFenQiangBtn = null!, LaoWanJiaHuiGuiBtn = null!;

    private static int Platform => BaseInterface.GetRunPlatform();

    private static int Language => LanguageManager.Instance.GetLanguageID();

    private void InitServices()
    {
        Add(FreeGiftBtn, new(WindowID_Main, "0元礼包")
        {
            IsLive = HasFreePack, Left = static () =>
                (int)(Save.GetServerOpenTime() + GameConfig.GetValue<int>(FreePackDays) * (long)TimeAPI.Day - (long)TimeAPI.GetTime()),
            Open = static () => Save.OnCharge(GameConfig.GetValue<int>(FreePack),
                (int)Com.Define.UI_EVENT_TYPE.UI_EVENT_FREE_PURCHASE_CHARGE),
        });
        Add(SNSBtn, new(WindowID_SNS, "SNS") { IsLive = static () => GameConfig.IsOperation_Ostrel });
        Add(FaceBookBtn, Call("", static () => GameConfig.IsShowAllLang && Language != Japanese && GameConfig.IsFBShow,
            static () => SdkManager.Instance.GameCall(GameConfig.IsOperation_Ostrel ? "FacebookShareGame" : "GameStartForGift")) with
            {
                Effect = GameConfig.IsFbEffectShow ? SocialLight : 0,
            });
        Add(VK_Btn, Call("",
            static () => GameConfig.IsShowAllLang && Language == Russian && BaseInterface.GetGameConfig("IS_VK_SHOW", "0") == "1",
            static () => SdkManager.Instance.GameCall("ShowVKUI")));
        Add(JiFenQiangBtn,
            Call("广告积分墙", static () => Tables.Config_config.GetValueList(OfferWallPlatforms).Contains(Platform),
                static () => SdkManager.Instance.GameCall("showOfferWall")));
        Add(LaoWanJiaHuiGuiBtn, Call("回归奖励",
            static () => GameConfig.IsRecallShow && Save.GetLevel() >= GameConfig.GetValue<int>(RecallLevel),
            static () => SdkManager.Instance.GameCall("showKRGift",
                ("attack", GameLogic.SelfAttributeShow(true).attribute.AttackValue.Value.ToString()))));
    }

    /// <summary>A way out of the game.</summary>
    private static TribeWay Call(string name, Func<bool> isLive, Action call) => new(WindowID_Main, name) { IsLive = isLive, Open = call };

    private static bool HasFreePack() => HasThanks() && Platform is Android or Workshop;

    /// <summary>Whether this build thanks its players with a pack, or with a service of their own.</summary>
    private static bool HasThanks() =>
        GameConfig.IsShowAllLang && !PaidCards.AreWithheld() && BaseInterface.GetGameConfig("HideSuperVip", "0") != "1";
}
