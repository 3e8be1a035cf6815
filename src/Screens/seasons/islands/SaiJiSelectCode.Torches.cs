using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The torches of a week: one goes out each day. What went out since the player last looked does so before his eyes.</summary>
public partial class SaiJiSelectCode
{
    /// <summary>The first of the player's slots that keep how many torches he has seen burning, one for each week.</summary>
    private const int FirstTorchSlot = 392;

    /// <summary>What such a slot holds when no torch burns: 0 means that the player has not looked yet.</summary>
    private const int NoneLeft = -1;

    private const int FlameEffect = 10008546, SmokeEffect = 10008547;

    [View] private SceneObject HuoJuParent = null!, HuoJuCopyItem = null!, HuoJuTipsParent = null!;
    [View] private ButtonCtrl HuoJuTipsBtn = null!, HuoJuTipsCloseBtn = null!;
    [View] private Label HuoJuDescText = null!;

    private readonly List<SceneObject> torches = [];
    private readonly Lights lights = new();
    private Sequence? burnDown;

    private void InitTorches()
    {
        HuoJuCopyItem.SetActive(false);
        HuoJuTipsBtn.onClick = AddSheet(HuoJuTipsParent, HuoJuTipsCloseBtn).Open;
    }

    private void StopTorches()
    {
        burnDown?.Kill();
        lights.StopAll();
    }

    private void OnCreateHuoJuItem()
    {
        var count = Row?.SeasonAtt?.Length ?? 0;
        var slot = FirstTorchSlot + Week;
        var seen = Save.CustomData[slot];
        var shownCount = Math.Min(count, seen == 0 ? count : seen);
        var lit = Math.Max(0, count - Save.RunData.GetSeaonOpenDailyNum(Week, TimeAPI.GetTime()));
        HuoJuTipsBtn.SceneObject.SetActive(count > 0);
        HuoJuDescText.Text = Text("赛季火炬功能文字描述");
        while (torches.Count < count)
            torches.Add(HuoJuCopyItem.Copy(HuoJuParent));
        foreach (var (index, torch) in torches.Index())
        {
            torch.SetActive(index < count);
            Light(torch, index < Math.Max(lit, shownCount));
            lights.Stop(torch.Transform);
        }

        burnDown?.Kill();
        if (lit < shownCount)
            burnDown = Tweens.After(1, () => PutOut(torches[lit..shownCount]));
        Save.SetCustomData(slot, lit > 0 ? lit : NoneLeft);
    }

    private void PutOut(List<SceneObject> burnt)
    {
        foreach (var torch in burnt)
        {
            Light(torch, isLit: false);
            lights.Play(SmokeEffect, torch.Transform);
        }
    }

    private void Light(SceneObject torch, bool isLit) => lights.Keep(FlameEffect, torch.Find("Flame")!.Transform, isLit);
}
