using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The torches of a week. One goes out each day, and the player sees this the next time he comes.</summary>
public partial class SaiJiSelectCode
{
    /// <summary>The first of the player's slots that keep how many torches he has seen burning, one for each week.</summary>
    private const int FirstTorchSlot = 392;

    /// <summary>The value of such a slot when no torch burns. 0 means that the player has not seen the torches yet.</summary>
    private const int NoTorchesLit = -1;

    private const int FlameEffect = 10008546, SmokeEffect = 10008547;

    [View] private SceneObject HuoJuParent = null!, HuoJuCopyItem = null!, HuoJuTipsParent = null!;
    [View] private ButtonCtrl HuoJuTipsBtn = null!, HuoJuTipsCloseBtn = null!;
    [View] private Label HuoJuDescText = null!;

    private readonly List<SceneObject> torches = [];
    private readonly Lights lights = new();
    private Sequence? putOutTimer;

    private void InitTorches()
    {
        HuoJuCopyItem.SetActive(false);
        HuoJuTipsBtn.onClick = AddSheet(HuoJuTipsParent, HuoJuTipsCloseBtn).Open;
    }

    private void StopTorches()
    {
        putOutTimer?.Kill();
        lights.StopAll();
    }

    private void ShowTorches()
    {
        var count = Row?.SeasonAtt?.Length ?? 0;
        var slot = FirstTorchSlot + Week;
        var seenCount = Save.CustomData[slot];
        // All torches burn when the player comes for the first time. Those of past days go out before his eyes.
        var shownCount = Math.Min(count, seenCount == 0 ? count : seenCount);
        var litCount = Math.Max(0, count - Save.RunData.GetSeaonOpenDailyNum(Week, TimeAPI.GetTime()));
        HuoJuTipsBtn.SceneObject.SetActive(count > 0);
        HuoJuDescText.Text = Text("赛季火炬功能文字描述");
        while (torches.Count < count)
            torches.Add(HuoJuCopyItem.Copy(HuoJuParent));
        foreach (var (index, torch) in torches.Index())
        {
            torch.SetActive(index < count);
            SetFlame(torch, index < Math.Max(litCount, shownCount));
            lights.Stop(torch.Transform);
        }

        putOutTimer?.Kill();
        if (litCount < shownCount)
            putOutTimer = Tweens.After(1, () => PutOut(torches[litCount..shownCount]));
        Save.SetCustomData(slot, litCount > 0 ? litCount : NoTorchesLit);
    }

    private void PutOut(List<SceneObject> burntTorches)
    {
        foreach (var torch in burntTorches)
        {
            SetFlame(torch, isLit: false);
            lights.Play(SmokeEffect, torch.Transform);
        }
    }

    private void SetFlame(SceneObject torch, bool isLit) => lights.Show(FlameEffect, torch.Find("Flame")!.Transform, isLit);
}
