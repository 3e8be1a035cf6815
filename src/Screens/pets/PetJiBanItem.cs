using ClientLogic.Data;

namespace Screens.Pets;

/// <summary>Whether a bond is new in the list: the next one of its chain, or the first one of a new chain.</summary>
public enum BondNews
{
    None,
    Next,
    NewChain,
}

/// <summary>A bond: the pets that belong to it, how far each has come, and what they bring together.</summary>
public sealed partial class PetJiBanItem : Component
{
    private const int NewBondEffect = 10009096;
    private const int Columns = 4;
    private const int DreamSoulType = 5, DreamQuality = 6;
    private const float ChainDelaySeconds = 0.5f;

    [View] private Label TitleText = null!, TypeText = null!, ShouHunNum = null!, CalimBtnText = null!;
    [View] private Image ShouHunIcon = null!;
    [View] private ButtonCtrl ShouHunBtn = null!, CalimBtn = null!, RuleTipsBtn = null!;
    [View] private RedNodeCtrl CalimBtnRed = null!;
    [View] private SceneObject NeedPets = null!, NeedPetCopyItem = null!;
    [View] private Transform mEffectTran = null!;

    private readonly List<SceneObject> petCells = [];
    private readonly EffectLoader newEffect = new();
    private FestivalHotSpotEx? bond;
    private Sequence? newEffectDelay;
    private int soulSkill = -1;

    public Action<int>? SelectPetAction { get; set; }

    /// <summary>Opens a tip about a soul skill. Gets the id of the skill, and the object beside which the tip opens.</summary>
    public Action<int, Transform>? OpenRuleAction { get; set; }

    private BabyAchieve? Row => Tables.BabyAchieve.GetBeanById(bond?.HotSpotID ?? -1);

    /// <param name="soulSkill">The soul skill that the bond teaches; -1 for none.</param>
    public void InitData(int chosenPet, FestivalHotSpotEx bond, int soulSkill, BondNews news)
    {
        this.bond = bond;
        this.soulSkill = soulSkill;
        TitleText.Text = Text($"宠物羁绊名称_{bond.HotSpotID}");
        ShowReward();
        ShowClaimButton(bond.State);
        ShowSoulKind();
        Play(news);
        CreatePetItem(chosenPet);
    }

    /// <summary>The height of a row: it grows with each further line of pets.</summary>
    public float HeightFor(FestivalHotSpotEx bond)
    {
        var members = PetSouls.Members(Tables.BabyAchieve.GetBeanById(bond.HotSpotID)!).Count();
        var lines = (members + Columns - 1) / Columns;
        var lineHeight = ((RectTransform)NeedPetCopyItem.Transform).Size.Y + NeedPets.GetComponent<LayoutGroup>()!.Spacing.Y;
        return ((RectTransform)Transform).Size.Y + Math.Max(0, lines - 1) * lineHeight;
    }

    protected override void Awake()
    {
        NeedPetCopyItem.SetActive(false);
        ShouHunBtn.onClick = () => CommonNews.ExplainCurrency(Currency.SoulLights);
        RuleTipsBtn.onClick = () => OpenRuleAction?.Invoke(soulSkill, RuleTipsBtn.Transform);
        CalimBtn.onClick = () =>
        {
            if (bond is { State: PetSouls.Complete })
                Save.base_lg.BabyAchieve_GetReward(bond.HotSpotID);
        };
    }

    protected override void OnDestroy() => newEffectDelay?.Kill();

    private void ShowReward()
    {
        if (Row?.RewardList.Rewards() is not [var reward, ..])
            return;
        SpriteManager.GetUICommon(Tables.Currency_Info.GetBeanById(reward.id)?.Icon ?? "", ShouHunIcon);
        ShouHunNum.Text = reward.count.ToString();
    }

    private void ShowClaimButton(int state)
    {
        CalimBtnText.Text = state switch
        {
            PetSouls.Claimed => Text("已领取"),
            PetSouls.Complete => Text("可领取"),
            _ => Text("领取"),
        };
        CalimBtn.SetEnable(state == PetSouls.Complete);
        CalimBtnRed.ShowWarning(state == PetSouls.Complete);
    }

    /// <summary>Names the kind of the soul skill that the bond teaches, if that is a dream.</summary>
    private void ShowSoulKind()
    {
        var isDream = Tables.BabySoul.GetBeanById(soulSkill)?.Type == DreamSoulType;
        TypeText.Text = isDream ? Text($"宠物魂技类型_{DreamSoulType}") : "";
        TypeText.Color = LocalSave.QualityColors(DreamQuality);
        RuleTipsBtn.SceneObject.SetActive(isDream);
    }

    private void Play(BondNews news)
    {
        newEffectDelay?.Kill();
        newEffect.StopLoad();
        if (news == BondNews.None)
            return;
        var delay = news == BondNews.NewChain ? ChainDelaySeconds : 0;
        newEffectDelay = Tweens.After(delay, () => newEffect.PlayUIEffect(NewBondEffect, mEffectTran));
    }

    /// <summary>Shows the pets of the bond, the chosen one first.</summary>
    private void CreatePetItem(int chosenPet)
    {
        List<(int Pet, int Ability)> members = Row is { } row
            ? [.. PetSouls.Members(row).OrderByDescending(member => member.Pet == chosenPet)]
            : [];
        while (petCells.Count < members.Count)
            petCells.Add(NeedPetCopyItem.Copy(NeedPets));
        foreach (var (index, cell) in petCells.Index())
        {
            cell.SetActive(index < members.Count);
            if (index < members.Count)
                ShowPet(cell, members[index].Pet, members[index].Ability);
        }
    }

    private static T FindPart<T>(SceneObject cell, string name)
        where T : Component => cell.FindDeep(name)!.GetComponent<T>()!;

    private void ShowPet(SceneObject cell, int id, int neededAbility)
    {
        if (Tables.Character_Baby.GetBeanById(id) is not { } row)
            return;
        var pet = Save.GetBabyInfo(id);
        var isMine = pet.BabyID == id;
        // The frame of the pet's footprint, with the pet itself in it.
        var icon = FindPart<Image>(cell, "icon");
        LocalSave.RewardData.OfItem(row.UnlockCostItemID, count: 1).TryShowIcon(FindPart<Image>(cell, "bg"), icon);
        SpriteManager.GetEquip(row.WakeIcon ?? "", icon);
        FindPart<Label>(cell, "NameText").Text = Text(row.Name!);
        var progress = $"{pet.Star}/{neededAbility}";
        FindPart<Label>(cell, "NumText").Text = pet.Star < neededAbility ? $"<color=#f54c4c>{progress}</color>" : progress;
        FindPart<ButtonCtrl>(cell, "child").onClick = () =>
        {
            if (isMine)
                SelectPetAction?.Invoke(id);
            else
                TipsUIManager.Instance.ShowByTID("还未获得该宠物");
        };
    }
}

public sealed class PetJiBanItemInfinity : InfinityBase<PetJiBanItem>;
