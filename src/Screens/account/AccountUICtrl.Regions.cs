using Com.Config;
using Com.Define;
using Com.Res;
using Game.App;

namespace Screens.Account;

/// <summary>
/// The choice of a region. One publisher's build has a web service for each. If the new region sends no list of servers in time, the old
/// one is chosen again.
/// </summary>
public sealed partial class AccountUICtrl
{
    private const float MaxSwitchSeconds = 5;

    [View] private SceneObject RegionBtnParent = null!;
    [View] private Toggle RegionBtn1 = null!, RegionBtn2 = null!;
    [View] private Label RegionText1 = null!, RegionText2 = null!;

    private Sequence? regionSwitch;
    private int regionIndex;

    private void InitRegions()
    {
        // The region only changes when the host has answered.
        RegionBtn1.ValueChanged = isOn => ChangeRegion(isOn, 0);
        RegionBtn2.ValueChanged = isOn => ChangeRegion(isOn, 1);

        void ChangeRegion(bool isOn, int region)
        {
            if (isOn && region != regionIndex)
                SendRegionToHost(region, callback: "1");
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
            regionIndex = hasFirst ? 0 : 1;
        ShowRegion();
    }

    private void ShowRegion()
    {
        RegionBtn1.SetQuietly(regionIndex == 0);
        RegionBtn2.SetQuietly(regionIndex == 1);
    }

    private static void SendRegionToHost(int region, string callback) => Sdk.SdkManager.Instance.GameCall("OnSetTimeZone",
        ("zone", GameConfig.GetZoneName(region.ToString())), ("callback", callback),
        ("old_zone", GameConfig.GetZoneName(GameConfig.REGION_ID)));

    private void SwitchRegion(string id, bool openPanel)
    {
        if (id.Length == 0)
            return;
        var oldRegion = regionIndex;
        regionIndex = id == "0" || id == GameConfig.REGION_ZONE_NA ? 0 : 1; // scripts give its number, the host its name
        ShowRegion();
        GameConfig.UseWebServiceOf(regionIndex.ToString());
        RotatingObj.SetActive(true);
        opensListWhenLoaded = openPanel;
        var request = WebTexts.Fetch(AssetsPath.MainUrl, text =>
        {
            if (text is { Length: > 0 })
            {
                ServerConfig.ResInfoString(text);
                Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER, false, 1);
            }
            else
            {
                RestoreRegion(oldRegion);
            }
        });
        regionSwitch?.Kill();
        regionSwitch = Tweens.New().InRealTime().Wait(MaxSwitchSeconds).Call(() =>
        {
            Loader.Instance.RemoveStartLoad(request);
            RestoreRegion(oldRegion);
        });
    }

    private void StopRegionSwitch()
    {
        RotatingObj.SetActive(false);
        regionSwitch?.Kill();
    }

    private void RestoreRegion(int oldRegion)
    {
        if (!this.Exists())
            return;
        StopRegionSwitch();
        regionIndex = oldRegion;
        ShowRegion();
        GameConfig.UseWebServiceOf(oldRegion.ToString());
        SendRegionToHost(oldRegion, callback: "0");
    }
}
