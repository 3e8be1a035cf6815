using Qel.Util;
using Screens.Equipment;
using Screens.Pets;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>What a season brings: the things that can be won, shown one by one, and the skills and attributes of the season.</summary>
public partial class SaiJiInfoCode : SeasonPage
{
    public enum REWARD_TYPE
    {
        Fashion, Equip, TouXiang, Kuang, Baby,
    }

    private const int ShowEffect = 10008534, HeadEffect = 10009058;
    private const int FashionQuality = 6;

    private static readonly (string Tag, string Icon, string Name)[] kinds =
    [
        ("[时装]", "XinSai_Icon01", "时装"), ("[套装]", "XinSai_Icon02", "套装"), ("[头像]", "XinSai_Icon03", "头像"),
        ("[头像框]", "XinSai_Icon04", "头像框"), ("[宠物]", "XinSai_Icon05", "宠物"),
    ];

    [View] private ScrollView RewardScroll = null!, SkillScroll = null!;
    [View] private SceneObject RewardCopyItem = null!, SkillCopyItem = null!, ModelCenter = null!;
    [View] private Label AttrTitleText = null!, AttrStrText = null!, TimeText = null!, RewardNameText = null!, SaiJiDescText = null!;
    [View] private ButtonCtrl LeftBtn = null!, RightBtn = null!;
    [View] private Transform EffectTran = null!;
    [View] private CharUIHeroCtrl mHeroCtrl = null!;
    [View] private Image TouXiangIcon = null!;
    [View] private PetBody BabyModel = null!;

    private readonly List<SceneObject> buttons = [], skills = [];
    private readonly EffectLoader flashEffect = new(), headLight = new();
    private List<(REWARD_TYPE Kind, int[] Things)> rewards = [];
    private int chosenKind, chosenIndex;

    protected override EventPage PageInfo => new(Edition.Season);

    private Season? Row => Tables.Season.GetBeanById(Edition.Row);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        AttrTitleText.Text = Text("本赛季信息");
        SaiJiDescText.Text = Text($"赛季{Edition.Letter}信息文字描述");
    }

    /// <summary>Writes the dates between which the season is played. Once that is over, writes how long the season still lasts.</summary>
    public override void InitLeftTime()
    {
        base.InitLeftTime();
        if (Save.IsCarnivalOpen(Edition.Play))
            TimeText.Text = Save.Events.DateText(Edition.Play);
        else
            TimeText.Text = SecondsLeft > 0 ? Text("活动剩余时间：%s1", Amounts.TimeLeft(SecondsLeft, isShort: true)) : Text("活动已结束");
    }

    /// <summary>Shows the model again when the window of the rules, which covered the page, has closed.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.On_SaiJiInfoUpdate_OnCall)
            ModelCenter.SetActive(true);
    }

    protected override void OnInit()
    {
        base.OnInit();
        RewardCopyItem.SetActive(false);
        SkillCopyItem.SetActive(false);
        LeftBtn.onClick = () => ChooseReward(chosenKind, chosenIndex - 1);
        RightBtn.onClick = () => ChooseReward(chosenKind, chosenIndex + 1);
        TipsBtn?.onClick = () =>
        {
            ModelCenter.SetActive(false);
            WindowUI.ShowWindow(Edition.WelcomeWindow);
        };
    }

    protected override void OnClose()
    {
        base.OnClose();
        mHeroCtrl.Show(false);
        BabyModel.Hide();
        flashEffect.StopLoad();
        headLight.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        ModelCenter.SetActive(true);
        AttrStrText.Text = AttributeTexts.LinesOf(Utils.ParseStringToString(Row?.BaseAttributes?.FirstOrDefault()?.StrValue));
        var ownSkills = Row?.SkillSet.Where(static skill => Tables.Skill_skill.GetBeanById(skill) is not null) ?? [];
        Show(skills, SkillCopyItem, SkillScroll, ownSkills, static (line, skill) =>
        {
            SpriteManager.GetSkillIconByID(skill, line.Find("Skill/SkillIcon")?.GetComponent<Image>());
            line.Find("SkillDesText")?.GetComponent<Label>()?.Text = LanguageManager.Instance.GetSkillContent(skill);
        });
        LoadRewards();
        ChooseReward(kindIndex: 0, rewardIndex: 0);
    }

    /// <summary>
    /// Loads the rewards by their kinds, in the order of the table. If the table names a kind twice, only its last entry counts.
    /// </summary>
    private void LoadRewards() => rewards =
    [
        .. (Row?.RewardSet ?? [])
            .Select(static entry => (Kind: KindOf(entry.KeyStr), Things: entry.IntArray?.Distinct().ToArray() ?? []))
            .Where(static entry => entry.Kind >= 0)
            .GroupBy(static entry => entry.Kind)
            .Select(static entries => entries.Last())
            .Where(static entry => entry.Things.Length > 0),
    ];

    private static REWARD_TYPE KindOf(string? tag) => (REWARD_TYPE)Array.FindIndex(kinds, kind => kind.Tag == tag);

    private static void Show<T>(List<SceneObject> lines, SceneObject template,
        ScrollView list, IEnumerable<T> contents, Action<SceneObject, T> fill)
    {
        var items = contents.ToList();
        while (lines.Count < items.Count)
            lines.Add(template.Copy(list.Content!.SceneObject));
        foreach (var (index, line) in lines.Index())
        {
            line.SetActive(index < items.Count);
            if (index < items.Count)
                fill(line, items[index]);
        }
    }

    private void ChooseReward(int kindIndex, int rewardIndex)
    {
        chosenKind = kindIndex;
        chosenIndex = rewardIndex;
        Show(buttons, RewardCopyItem, RewardScroll, rewards.Index(), (button, reward) =>
        {
            var (_, icon, name) = kinds[(int)reward.Item.Kind];
            SpriteManager.GetBattle(icon, button.Find("Icon")?.GetComponent<Image>());
            button.Find("Text")?.GetComponent<Label>()?.Text = Text(name);
            button.Find("Check")?.SetActive(reward.Index == chosenKind);
            button.GetComponent<ButtonCtrl>()!.onClick = () =>
            {
                if (reward.Index != chosenKind)
                    ChooseReward(reward.Index, rewardIndex: 0);
            };
        });
        if (rewards.Count == 0)
            return;
        var (type, rewardIds) = rewards[chosenKind];
        UpdateLeftAndRight(rewardIds.Length);
        ShowRewardModel(type, rewardIds[chosenIndex]);
        flashEffect.PlayUIEffect(ShowEffect, EffectTran);
    }

    private void UpdateLeftAndRight(int count)
    {
        LeftBtn.SceneObject.SetActive(count > 1);
        RightBtn.SceneObject.SetActive(count > 1);
        LeftBtn.SetEnable(chosenIndex > 0);
        RightBtn.SetEnable(chosenIndex < count - 1);
    }

    private void ShowRewardModel(REWARD_TYPE type, int id)
    {
        var isWorn = type is REWARD_TYPE.Fashion or REWARD_TYPE.Equip;
        mHeroCtrl.SceneObject.SetActive(isWorn);
        mHeroCtrl.Show(isWorn);
        TouXiangIcon.SceneObject.SetActive(type is REWARD_TYPE.TouXiang or REWARD_TYPE.Kuang);
        headLight.StopLoad();
        BabyModel.Hide();
        switch (type)
        {
            case REWARD_TYPE.Fashion when Tables.Fashion_fashion.GetBeanById(id) is { CharID: [var character, ..] } outfit:
                Dress(Save.Equipment().WeaponModel, Save.Equipment().WeaponKind,
                    Tables.Character_Char.GetBeanById(character)?.ModelID ?? "");
                WriteName(Text(outfit.Name ?? ""), FashionQuality);
                break;
            case REWARD_TYPE.Equip when Tables.Equip_equipSult.GetBeanById(id) is { } suit:
                ShowSuit(suit);
                break;
            case REWARD_TYPE.TouXiang or REWARD_TYPE.Kuang when Tables.Head.GetBeanById(id) is { } head:
                SpriteManager.GetEquip(head.Icon ?? "", TouXiangIcon);
                WriteName(Text($"头像名称_{id}"), int.TryParse(head.Quality, out var quality) ? quality : 0);
                if (head.SaiJiEffectID > 0 || type == REWARD_TYPE.TouXiang)
                    headLight.PlayUIEffect(head.SaiJiEffectID > 0 ? head.SaiJiEffectID : HeadEffect, TouXiangIcon.Transform);
                break;
            case REWARD_TYPE.Baby when Tables.Character_Baby.GetBeanById(id) is { } pet:
                BabyModel.Show(id);
                WriteName(Text(pet.Name ?? ""), Tables.Equip_equip.GetBeanById(pet.UnlockCostItemID)?.Quality ?? 0);
                break;
        }
    }

    /// <summary>Shows the hero in a set of equipment. Where the set has no piece, he wears his own.</summary>
    private void ShowSuit(Equip_equipSult suit)
    {
        var pieces = (suit.ItemIDSet ?? [])
            .Select(static piece => Tables.Equip_equip.GetBeanById(piece.IntValue))
            .OfType<Equip_equip>()
            .ToList();
        var weapon = pieces.Find(static piece => piece is { Position: WornPlace.Weapon, EquiModelID: > 0 });
        var body = pieces.Find(static piece => piece is { Position: WornPlace.Clothes, EquiModelID: > 0 });
        Dress(weapon?.EquiModelID ?? Save.Equipment().WeaponModel, weapon?.Type ?? Save.Equipment().WeaponKind,
            body?.EquiModelID.ToString() ?? Save.Wardrobe.ModelOf(isOther: false));
        WriteName(Text($"套装名称_{suit.ID}"), pieces.LastOrDefault()?.Quality ?? 0);
    }

    private void Dress(int weapon, int weaponType, string cloth)
    {
        mHeroCtrl.InitWeapon(weapon, weaponType);
        mHeroCtrl.InitCloth(cloth, wingID: -1, isOther: false);
    }

    private void WriteName(string name, int quality)
    {
        RewardNameText.Text = name;
        RewardNameText.Color = LocalSave.QualityColors(quality);
    }
}

public sealed class SaiJiInfo2Code : SaiJiInfoCode;
