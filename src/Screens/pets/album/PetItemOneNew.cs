namespace Screens.Pets;

/// <summary>
/// The large cell of a pet. Once it is chosen it shows its name, and two buttons come out: one tells more, the other sends the pet out
/// or calls it back.
/// </summary>
public sealed partial class PetItemOneNew : PetCell
{
    private const string EggIcon = "PetIconBig_44";

    [View] private Image Image_Icon = null!;
    [View] private Canvas mCanvas = null!;
    [View] private RectTransform ChooseTran = null!;
    [View] private Label BabyNameText = null!, BabyInfoBtnText = null!, BabyBattleBtnText = null!;
    [View] private ButtonCtrl BabyInfoBtn = null!, BabyBattleBtn = null!;

    private bool isMine;

    public Action? OnOpenInfoCall { get; set; }

    /// <summary>Called when the player wants to send out a pet that has no place.</summary>
    public Action? OnBattleCall { get; set; }

    /// <summary>The layer of the window that lists the pet.</summary>
    private int WindowLayer => Transform.Parent?.SceneObject.GetComponentInParent<Canvas>()?.SortingOrder ?? 0;

    private int Slot => mBabyID > 0 ? Save.GetCombatBabyList().IndexOf(mBabyID) : -1;

    public void OnLanguageChange() => BabyInfoBtnText.Text = Text("信息");

    /// <summary>Places the buttons of a chosen pet. They stand higher for the last pet of a list, which has no room below it.</summary>
    [ForScripts]
    public void SetChooseTranPos(bool isLast)
    {
        ChooseTran.AnchoredPosition = new(0, isLast ? 167 : 36.63f);
        ((RectTransform)BabyInfoBtn.Transform).AnchoredPosition = new(-1, isLast ? 47 : -199.8f);
        ((RectTransform)BabyBattleBtn.Transform).AnchoredPosition = new(-1, isLast ? -14 : -261.8f);
    }

    /// <param name="isTutorial">Whether the tutorial may point at what comes next for the first pet.</param>
    public void SetChoose(bool isChosen, bool isTutorial)
    {
        SetChoose(isChosen);
        BabyNameText.SceneObject.SetActive(isChosen);
        mCanvas.SortingOrder = WindowLayer + 1;
        mCanvas.OverridesSorting = isChosen;
        if (!isChosen)
            return;
        OnLanguageChange();
        BabyBattleBtnText.Text = Text(Slot >= 0 ? "下阵" : "上阵");
        BabyBattleBtn.SetEnable(isMine);
        if (isTutorial)
            TribeBabyNewCtrl.TryGuideBaby2(mBabyID, isMine ? BabyBattleBtn : BabyInfoBtn, DeployOrShowInfo);
    }

    protected override void Awake()
    {
        base.Awake();
        BabyNameText.SceneObject.SetActive(false);
        BabyInfoBtn.onClick = () => OnOpenInfoCall?.Invoke();
        BabyBattleBtn.onClick = () =>
        {
            var slot = Slot;
            if (slot >= 0)
                Save.base_lg.Pet_BabyCombatUpdate(slot, babyID: -1);
            else
                OnBattleCall?.Invoke();
        };
    }

    protected override void DrawPet(Character_Baby row, bool isMine)
    {
        this.isMine = isMine;
        SpriteManager.GetEquip(row.BigBabyIcon ?? "", Image_Icon);
        Image_Icon.PaintMode = isMine ? PaintMode.Normal : PaintMode.Gray;
        BabyNameText.Text = Text(row.Name ?? "");
        ((RectTransform)BabyNameText.Transform).AnchoredPosition = new(0, isMine ? -100 : -55);
    }

    protected override void DrawEgg()
    {
        isMine = false;
        SpriteManager.GetEquip(EggIcon, Image_Icon);
        Image_Icon.PaintMode = PaintMode.Normal;
    }

    private void DeployOrShowInfo() => (isMine ? OnBattleCall : OnOpenInfoCall)?.Invoke();
}
