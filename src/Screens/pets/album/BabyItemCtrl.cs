using Game.Battle;

namespace Screens.Pets;

/// <summary>A pet in a list: its level and attack, and a button that sends it out or calls it back.</summary>
public sealed partial class BabyItemCtrl : PetCard
{
    private const int FirstPetId = 1040101;
    private const float PauseSeconds = 0.5f;

    /// <summary>The width of a card without skills, and by how much each skill widens it.</summary>
    private const float CardWidth = 250, SkillWidth = 78;

    [View] private SceneObject window = null!, unlockListParent = null!;
    [View] private Image icon = null!;
    [View] private Label babyName = null!, babyLevel = null!, infoText = null!, Equip_text = null!;
    [View] private ButtonCtrl buttonCtrl = null!, Equip_btn = null!;

    private readonly Dictionary<int, UnlockSkillItemCtrl> skillCells = [];

    protected override Transform ArrivalAnchor => icon.Transform;

    protected override Transform LevelAnchor => icon.Transform;

    public override void OnLanguageChange() => babyName.Text = Text(character_Baby?.Name ?? "");

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.Baby_Combat_OnCall)
            UpdateCombatBtn();
        else
            base.OnHandleNotification(notification);
    }

    /// <summary>Shows a skill of the pet beside the card, or the star that opens its place.</summary>
    [ForScripts]
    public void AddSkillItem(int skillIcon, int star)
    {
        if (skillCells.TryGetValue(star, out var shownBefore))
            Show(shownBefore);
        else
            Singletons.Get<Templates>().Load("UIPanel/MainUI/Baby/UnlockSkillItem", cellObject =>
            {
                GameTools.SetParentNormal(cellObject, unlockListParent);
                var cell = cellObject.GetComponent<UnlockSkillItemCtrl>()!;
                skillCells[star] = cell;
                cell.Init();
                Show(cell);
            });

        void Show(UnlockSkillItemCtrl cell)
        {
            cell.SetArgs(skillIcon, star);
            cell.Open();
            SetWidth(CardWidth + skillCells.Count * SkillWidth);
        }
    }

    public void CloseSKillList()
    {
        foreach (var cell in skillCells.Values)
            cell.Close();
        SetWidth(CardWidth);
    }

    /// <summary>Ends the lesson of the first pet: the player goes straight into battle with it.</summary>
    [ForScripts]
    public void CheckIsGuiding()
    {
        if (character_Baby?.BabyID != FirstPetId || !GameLogic.Hold.Guide.mBaby.IsGuiding())
            return;
        mSequencePool.Get().Wait(PauseSeconds).Call(static () =>
        {
            GameLogic.Hold.Guide.mBaby.CurrentOver(index: 1);
            GameLogic.Hold.BattleData.InitState(); // he may not have looked at the map yet, which chooses a chapter
            Save.base_lg.GamePreStartGame(Save.IsHeroMode(), isModifyKey: false, targetGuid: -1, isFirst: true);
        });
    }

    private void SetWidth(float width)
    {
        var card = (RectTransform)Transform;
        card.SizeDelta = card.SizeDelta with { X = width };
    }

    protected override void OnInit()
    {
        window.SetActive(false);
        buttonCtrl.onClick = ShowBabyInfo;
        Equip_btn.onClick = ToggleDeployed;
    }

    protected override void OnOpen()
    {
        window.SetActive(true);
        base.OnOpen();
    }

    protected override void InitUI()
    {
        if (character_Baby is not { } row || equip_equip is not { } footprint)
            return;
        var pet = m_babyinfo;
        babyLevel.Text = $"Star.{pet.Star} {Text("LV.")}{pet.Level}";
        infoText.Text = $"ATK:{Save.PetCare.AttackOf(pet.Level, pet.Star, row)}";
        SpriteManager.GetEquip(footprint.EquipIcon, icon);
        icon.PaintMode = isHave ? PaintMode.Normal : PaintMode.Gray;
        CloseSKillList();
        UpdateCombatBtn();
    }

    protected override void ShowButton(string? caption, bool isOn)
    {
        Equip_text.Text = caption ?? Equip_text.Text;
        Equip_btn.SetEnable(isOn);
    }
}
