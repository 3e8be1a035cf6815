using Com.Config;
using Com.Define;
using Com.Res;
using Game.App;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>The operator's build has a web service for each region. A change that brings no servers in time is taken back.</summary>
public sealed partial class AccountUICtrl
{
    private const float SwitchTime = 5;

    [View] private SceneObject RegionBtnParent = null!;
    [View] private Toggle RegionBtn1 = null!, RegionBtn2 = null!;
    [View] private Label RegionText1 = null!, RegionText2 = null!;

    private Sequence? rotateSeq;
    private int nowRegionIndex;

    private void InitRegions()
    {
        // The host answers, and only then does the region change.
        RegionBtn1.ValueChanged = on => AskHost(on, 0);
        RegionBtn2.ValueChanged = on => AskHost(on, 1);

        void AskHost(bool on, int region)
        {
            if (on && region != nowRegionIndex)
                TellHost(region, "1");
            ShowRegion();
        }
    }

    private void UpdateRegionBtnParent()
    {
        var hasFirst = GameConfig.ZoneList.Values.Contains(GameConfig.REGION_ZONE_NA);
        var hasSecond = GameConfig.ZoneList.Values.Contains(GameConfig.REGION_ZONE_EU);
        RegionBtnParent.SetActive(GameConfig.IsOperation_Ostrel && (hasFirst || hasSecond));
        RegionBtn1.SceneObject.SetActive(hasFirst);
        RegionBtn2.SceneObject.SetActive(hasSecond);
        if (hasFirst != hasSecond)
            nowRegionIndex = hasFirst ? 0 : 1;
        ShowRegion();
    }

    private void ShowRegion()
    {
        RegionBtn1.SetQuietly(nowRegionIndex == 0);
        RegionBtn2.SetQuietly(nowRegionIndex == 1);
    }

    private static void TellHost(int region, string callback) => Sdk.SdkManager.Instance.GameCall("OnSetTimeZone",
        ("zone", GameConfig.GetZoneName(region.ToString())), ("callback", callback),
        ("old_zone", GameConfig.GetZoneName(GameConfig.REGION_ID)));

    private static void UseRegion(int region) =>
        ServerConfig.MAIN_URL = BaseInterface.GetGameConfig(region == 0 ? "MAIN_URL" : "MAIN_URL1",
            BaseInterface.GetGameConfig("MAIN_URL"));

    private void ChangeGetRegion(string id, bool openPanel)
    {
        if (id.Length == 0)
            return;
        var before = nowRegionIndex;
        nowRegionIndex = id == "0" ? 0 : 1;
        ShowRegion();
        UseRegion(nowRegionIndex);
        RotatingObj.SetActive(true);
        isNeedRefreshData = openPanel;
        var request = WebTexts.Ask(AssetsPath.MainUrl, text =>
        {
            if (text is { Length: > 0 })
            {
                ServerConfig.ResInfoString(text);
                Notice.Tell(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER, false, 1);
            }
            else
            {
                OnChangeGetRegionStop(before);
            }
        });
        rotateSeq?.Kill();
        rotateSeq = Tweens.New().RealTime().Wait(SwitchTime).Call(() =>
        {
            Loader.Instance.RemoveStartLoad(request);
            OnChangeGetRegionStop(before);
        });
    }

    private void StopRegionSwitch()
    {
        RotatingObj.SetActive(false);
        rotateSeq?.Kill();
    }

    private void OnChangeGetRegionStop(int before)
    {
        if (!this.Exists())
            return;
        StopRegionSwitch();
        nowRegionIndex = before;
        ShowRegion();
        UseRegion(before);
        TellHost(before, "0");
    }
}
