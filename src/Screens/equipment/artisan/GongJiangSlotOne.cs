namespace Screens.Equipment;

/// <summary>A place in which an artifact is worn: a glass bell.</summary>
public sealed partial class GongJiangSlotOne : Component
{
    private const int GlowEffect = 10008262, UnLockEffect = 10008263, LevelEffect = 10008268, LightEffect = 10008279;
    private const float MiddlePlaceY = 8, SidePlaceY = 0.2f;

    [View] private Button SelectBtn = null!, SlotBtn = null!, LockImg = null!;
    [View] private ButtonCtrl RemoveBtn = null!;
    [View] private Image SlotBtnImg = null!, ShenQiIcon = null!;
    [View] private SceneObject SelectLight = null!, SelectBtnCheck = null!, AddImg = null!, SlotGemCopyItem = null!;
    [View] private Label OpenDescText = null!, SlotNameText = null!, LevelNumText = null!;
    [View] private RectTransform LevelUpEffectTran = null!;
    [View] private List<RectTransform> SlotGemTran = null!;

    private readonly EffectLoader glowEffect = new(), unlockEffect = new(), levelEffect = new(), lightEffect = new();
    private StageMarks marks = null!;
    private int slotIndex = -1;

    /// <summary>Runs when the player chooses this place; gets its index.</summary>
    public Action<int>? OnClickAction { get; set; }

    /// <summary>Runs before <see cref="OnClickAction"/> when the place is still locked.</summary>
    public Action<int>? OnClickLockAction { get; set; }

    public void Init(int index, bool showRemove)
    {
        slotIndex = index;
        var isOpen = Artifacts.IsOpen(index);
        var slot = Save.Workshop.SlotAt(index);
        var isUnlocked = isOpen && slot.Level > 0;
        var isWorn = isUnlocked && slot.SlotUseID != ushort.MaxValue;
        OpenDescText.Text = isOpen ? "" : Text("暂未开放");
        LockImg.SceneObject.SetActive(!isUnlocked);
        AddImg.SetActive(isUnlocked && !isWorn);
        RemoveBtn.SceneObject.SetActive(isWorn && showRemove);
        ShenQiIcon.SceneObject.SetActive(isWorn);
        SpriteManager.GetBattle(isWorn ? "DaGongJiang32" : "DaGongJiang04", SlotBtnImg);
        if (isWorn)
        {
            Artifacts.ShowIcon(slot.SlotUseID, ShenQiIcon);
            glowEffect.PlayUIEffect(GlowEffect, SlotBtnImg.Transform, playSound: false); // behind the artifact
        }
        else
            glowEffect.StopLoad();
        SlotNameText.Text = Text($"神器槽位_{index}");
        LevelNumText.Text = slot.Level.ToString();
        ((RectTransform)SlotBtn.Transform).AnchoredPosition = new(0, index == 1 ? MiddlePlaceY : SidePlaceY);
        marks.InitSlotGemInfo(index, isOpen ? slot.TopLevel : -1);
    }

    public void SetCheckShow(bool isShown)
    {
        SelectLight.SetActive(isShown);
        SelectBtnCheck.SetActive(isShown);
        if (isShown)
            lightEffect.PlayUIEffect(LightEffect, SelectLight.Transform, playSound: false);
    }

    public void PlayUnLockEffect() => unlockEffect.PlayUIEffect(UnLockEffect, SlotBtn.Transform);

    public void PlayLevelUpEffect() => levelEffect.PlayUIEffect(LevelEffect, LevelUpEffectTran);

    public void PlayStageUpEffect(int stageNum) => marks.PlayTaken(stageNum);

    public void HideUnLockEffect()
    {
        unlockEffect.StopLoad();
        levelEffect.StopLoad();
    }

    public void HideStageUpEffect() => marks.HideTaken();

    public void OnClose()
    {
        HideUnLockEffect();
        marks.Hide();
        glowEffect.StopLoad();
        lightEffect.StopLoad();
    }

    protected override void Awake()
    {
        marks = new(SlotGemTran, SlotGemCopyItem);
        SelectBtn.Click = SlotBtn.Click = () => OnClickAction?.Invoke(slotIndex);
        LockImg.Click = () =>
        {
            OnClickLockAction?.Invoke(slotIndex);
            OnClickAction?.Invoke(slotIndex);
        };
        RemoveBtn.onClick = () => Save.base_lg.Artizan_ArtizanUninstallGodSkill(slotIndex);
    }
}
