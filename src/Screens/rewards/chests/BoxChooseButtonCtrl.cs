using Game.App;
using Qel.Util;
using TimeBoxType = Game.Save.LocalSave.TimeBoxType;

namespace Screens.Rewards;

/// <summary>
/// One of the chests to choose from, with its price and the time until it can be opened for free. The window around it decides what a
/// press does.
/// </summary>
public sealed partial class BoxChooseButtonCtrl : Component, IUpdate
{
    [View] private Label Text_Get = null!, Text_FreeGet = null!, Text_FreeTime = null!;
    [View] private GoldTextCtrl ResourceText = null!;

    private TimeBoxType chest;
    private long lastOpenTime, waitSeconds;
    private long secondsLeft; // as they are shown now

    [ForScripts]
    public void Init(int type)
    {
        chest = (TimeBoxType)type;
        Text_Get.Text = Text(Enum.IsDefined(chest) ? "BoxChoose_Name1" : "BoxChoose_Name10");
        ResourceText.SetValue(GameConfig.GetBoxChooseGold(type));
        SetTextGetShow(false);
        SetFreeTimeShow(false);
        SetGoldShow(true);
        waitSeconds = GameConfig.GetBoxChooseTime(type);
        secondsLeft = long.MinValue;
        UpdateBoxChooseTime();
    }

    public void SetTextGetShow(bool isShown) => Text_FreeGet.SceneObject.SetActive(isShown);

    public void SetFreeTimeShow(bool isShown) => Text_FreeTime.SceneObject.SetActive(isShown);

    public void SetGoldShow(bool isShown) => ResourceText.SceneObject.SetActive(isShown);

    [ForScripts]
    public void UpdateBoxChooseTime() => lastOpenTime = Save.GetTimeBoxTime(chest);

    public void Update()
    {
        var seconds = waitSeconds + lastOpenTime - Utils.GetTimeStamp();
        if (seconds == secondsLeft || Save.IsTimeBoxMax(chest))
            return;
        secondsLeft = seconds;
        SetTextGetShow(secondsLeft < 1);
        SetFreeTimeShow(secondsLeft >= 1);
        SetGoldShow(secondsLeft >= 1);
        if (secondsLeft >= 1)
            Text_FreeTime.Text = Text("BoxChoose_FreeTime", Utils.GetSecond3String(secondsLeft));
    }
}
