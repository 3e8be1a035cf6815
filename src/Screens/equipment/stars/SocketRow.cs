namespace Screens.Equipment;

/// <summary>A row with the open and the locked sockets of a piece of equipment.</summary>
public sealed partial class SocketRow : Component
{
    private const int GlintEffect = 10008189, FailedRowEffect = 10008190, OpenEffect = 10008191, FailEffect = 10008192;
    private const int AttemptEffect = 10008193, FullRowEffect = 10008194, AttemptRowEffect = 10008199;

    [View] private List<SceneObject> GemSoltList = null!, SoltStateList = null!, SoltLockObjList = null!;
    [View] private List<SceneObject> ColorGemBg = null!;
    [View] private List<Label> SoltStateTextList = null!;
    [View] private List<ButtonCtrl> SocketButtons = null!;
    [View] private List<Image> GemIcons = null!;

    private readonly EffectLoader[] glints = [new(), new(), new(), new(), new()], effects = [new(), new(), new(), new(), new()];
    private readonly EffectLoader rowEffect = new();

    /// <summary>Runs when an open socket is pressed; gets its index. Null when the row is only to be seen.</summary>
    public Action<int>? Pressed { get; set; }

    public int SocketCount => GemSoltList.Count;

    /// <summary>The parent of the row's effects. Inside the row, they would push the sockets aside.</summary>
    private Transform EffectParent => Transform.Parent!;

    /// <summary>How many sockets a piece can have; below 1 for none.</summary>
    public static int MaxSocketsOf(LocalSave.EquipOne? equip) => equip?.data?.MaxSlotNum ?? -1;

    public void Show(LocalSave.EquipOne equip)
    {
        for (var i = 0; i < SocketCount; i++)
        {
            GemSoltList[i].SetActive(i < MaxSocketsOf(equip));
            ColorGemBg[i].SetActive(Gem_gemModel.TakesColoured(i, equip.data?.StepLevel ?? 0));
            SoltStateList[i].SetActive(i < equip.OpenSoltNum);
            SoltLockObjList[i].SetActive(i >= equip.OpenSoltNum);
            SocketButtons[i].SceneObject.SetActive(Pressed is not null);
            var gem = Tables.Equip_equip.GetBeanById((int)(equip.GemList?[i] ?? 0));
            GemIcons[i].SceneObject.SetActive(gem is not null);
            if (gem is not null)
                SpriteManager.GetEquip(gem.EquipIcon, GemIcons[i]);
            SoltStateTextList[i].Text = gem is null ? Text("已打孔") : Text("%s1级", gem.StepLevel);
            if (i < equip.OpenSoltNum)
                glints[i].PlayUIEffect(GlintEffect, SoltStateList[i].Transform);
        }
    }

    protected override void Awake()
    {
        foreach (var (socket, button) in SocketButtons.Index())
            button.onClick = () => Pressed?.Invoke(socket);
    }

    /// <summary>Makes all sockets glow until the result is shown.</summary>
    public void PlayAttempt(int maxSockets)
    {
        rowEffect.PlayUIEffect(AttemptRowEffect, EffectParent);
        for (var i = 0; i < Math.Min(maxSockets, SocketCount); i++)
            effects[i].PlayUIEffect(AttemptEffect, GemSoltList[i].Transform);
    }

    /// <summary>Shows at each socket how the attempt went.</summary>
    public void PlayOpenSlotEffect(int openSockets, int maxSockets, bool isSuccess)
    {
        rowEffect.StopLoad();
        if (!isSuccess || openSockets == maxSockets)
            rowEffect.PlayUIEffect(isSuccess ? FullRowEffect : FailedRowEffect, EffectParent);
        for (var i = 0; i < Math.Min(maxSockets, SocketCount); i++)
            effects[i].PlayUIEffect(isSuccess && i < openSockets ? OpenEffect : FailEffect, GemSoltList[i].Transform, playSound: i == 0);
    }

    public void StopEffects()
    {
        rowEffect.StopLoad();
        Array.ForEach(effects, static effect => effect.StopLoad());
    }
}
