namespace Screens.Equipment;

/// <summary>The sockets that a piece of equipment has or can have, as signs: open ones and locked ones.</summary>
public sealed partial class SocketRow : Component
{
    private const int OpenEffect = 10008191, FailEffect = 10008192;

    [View] private List<SceneObject> GemSoltList = null!, SoltStateList = null!, SoltLockObjList = null!;
    [View] private List<Label> SoltStateTextList = null!;

    private readonly EffectLoader[] effects = [new(), new(), new(), new(), new()];

    public int Places => GemSoltList.Count;

    /// <summary>How many sockets a piece can have; below 1 none.</summary>
    public static int MostOf(LocalSave.EquipOne? equip) => equip?.data?.MaxSlotNum ?? -1;

    public void Show(LocalSave.EquipOne equip)
    {
        for (var i = 0; i < Places; i++)
        {
            GemSoltList[i].SetActive(i < MostOf(equip));
            SoltStateList[i].SetActive(i < equip.OpenSoltNum);
            SoltLockObjList[i].SetActive(i >= equip.OpenSoltNum);
            SoltStateTextList[i].Text = Text("已打孔");
        }
    }

    /// <summary>Each socket says how the attempt went.</summary>
    public void PlayOpenSlotEffect(int OpenNum, int MaxSlotNum, bool isSuccess)
    {
        for (var i = 0; i < Math.Min(MaxSlotNum, Places); i++)
            effects[i].PlayUIEffect(isSuccess && i < OpenNum ? OpenEffect : FailEffect, GemSoltList[i].Transform, playSound: i == 0);
    }

    public void StopEffects() => Array.ForEach(effects, static effect => effect.StopLoad());
}
