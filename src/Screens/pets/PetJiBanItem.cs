using ClientLogic.Data;
using Screens.Home;

namespace Screens.Pets;

/// <summary>A bond: the pets that belong to it, how far each has come, and what they bring together.</summary>
public sealed partial class PetJiBanItem : Component
{
    private const int NewEffect = 10009096, Columns = 4;
    private const int Dreams = 5, DreamColor = 6; // a type of soul skills, and the quality whose colour it has
    private const float ChainDelay = 0.5f;

    [View] private Label TitleText = null!, TypeText = null!, ShouHunNum = null!, CalimBtnText = null!;
    [View] private Image ShouHunIcon = null!;
    [View] private ButtonCtrl ShouHunBtn = null!, CalimBtn = null!, RuleTipsBtn = null!;
    [View] private RedNodeCtrl CalimBtnRed = null!;
    [View] private SceneObject NeedPets = null!, NeedPetCopyItem = null!;
    [View] private Transform mEffectTran = null!;

    private readonly List<SceneObject> petCells = [];
    private readonly EffectLoader newEffect = new();
    private FestivalHotSpotEx? achieveInfo;
    private Sequence? newEffectSeq;
    private int unLockHunJiID = -1;

    public Action<int>? SelectPetAction { get; set; }

    /// <summary>Runs when the player wants to know more about a soul skill; gets it, and what the tip opens beside.</summary>
    public Action<int, Transform>? OpenRuleAction { get; set; }

    private BabyAchieve? Row => Tables.BabyAchieve.GetBeanById(achieveInfo?.HotSpotID ?? -1);

    /// <param name="unLockHunJiID">The soul skill that the bond teaches; -1 for none.</param>
    /// <param name="newType">0 for the next bond of a chain, 1 for the first of a new chain, -1 when it was there before.</param>
    public void InitData(int selectID, FestivalHotSpotEx achieveInfo, int unLockHunJiID, int newType)
    {
        this.achieveInfo = achieveInfo;
        this.unLockHunJiID = unLockHunJiID;
        TitleText.Text = Text($"宠物羁绊名称_{achieveInfo.HotSpotID}");
        if (Row?.RewardList.Rewards() is [var reward, ..])
        {
            SpriteManager.GetUICommon(Tables.Currency_Info.GetBeanById(reward.id)?.Icon ?? "", ShouHunIcon);
            ShouHunNum.Text = reward.count.ToString();
        }

        CalimBtnText.Text = Text(achieveInfo.State switch { PetSouls.Claimed => "已领取", PetSouls.Complete => "可领取", _ => "领取" });
        CalimBtn.SetEnable(achieveInfo.State == PetSouls.Complete);
        CalimBtnRed.Warn(achieveInfo.State == PetSouls.Complete);
        var isDream = Tables.BabySoul.GetBeanById(unLockHunJiID)?.Type == Dreams;
        TypeText.Text = isDream ? Text($"宠物魂技类型_{Dreams}") : "";
        TypeText.Color = LocalSave.QualityColors(DreamColor);
        RuleTipsBtn.SceneObject.SetActive(isDream);
        newEffectSeq?.Kill();
        newEffect.StopLoad();
        if (newType >= 0)
            newEffectSeq = Tweens.After(newType * ChainDelay, () => newEffect.PlayUIEffect(NewEffect, mEffectTran));
        CreatePetItem(selectID);
    }

    /// <summary>A bond is higher by each further line of pets.</summary>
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
        ShouHunBtn.onClick = () => CommonNews.Explain(Currency.SoulLights);
        RuleTipsBtn.onClick = () => OpenRuleAction?.Invoke(unLockHunJiID, RuleTipsBtn.Transform);
        CalimBtn.onClick = () =>
        {
            if (achieveInfo is not { State: PetSouls.Complete } bond)
                return;
            if (Row?.RewardList.Rewards() is [{ id: Currency.SoulLights, count: var lights }, ..])
                CurrencyFlyCtrl.PlayGet(CurrencyType.BabyDoul, lights, ShouHunIcon.Transform.Position);
            Save.base_lg.BabyAchieve_GetReward(bond.HotSpotID);
        };
    }

    protected override void OnDestroy() => newEffectSeq?.Kill();

    /// <summary>The chosen pet stands first.</summary>
    private void CreatePetItem(int selected)
    {
        List<(int Pet, int Ability)> members = Row is { } row
            ? [.. PetSouls.Members(row).OrderByDescending(member => member.Pet == selected)]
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

    private void ShowPet(SceneObject cell, int id, int needed)
    {
        if (Tables.Character_Baby.GetBeanById(id) is not { } row)
            return;
        var pet = Save.GetBabyInfo(id, false, false);
        var isMine = pet.BabyID == id;
        var icon = cell.FindDeep("icon")!.GetComponent<Image>()!;
        new LocalSave.RewardData(0, row.UnlockCostItemID, 1).Draw(cell.FindDeep("bg")!.GetComponent<Image>()!, icon);
        SpriteManager.GetEquip(row.WakeIcon ?? "", icon);
        cell.FindDeep("NameText")!.GetComponent<Label>()!.Text = Text(row.Name!);
        var progress = $"{pet.Star}/{needed}";
        cell.FindDeep("NumText")!.GetComponent<Label>()!.Text = pet.Star < needed ? $"<color=#f54c4c>{progress}</color>" : progress;
        cell.FindDeep("child")!.GetComponent<ButtonCtrl>()!.onClick = () =>
        {
            if (isMine)
                SelectPetAction?.Invoke(id);
            else
                TipsUIManager.Instance.ShowByTID("还未获得该宠物");
        };
    }
}

public sealed class PetJiBanItemInfinity : InfinityBase<PetJiBanItem>;
