using Game.Battle;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>Draws and shows the skills that a god offers. A resumed run offers the same ones again.</summary>
public partial class GetSkillListUICtrl
{
    /// <summary>This number plus the number of a god is the id of the god's effect. Only the god of the mulch has another one.</summary>
    private const int GodEffectBase = 10008113, MulchEffect = 10008231;

    private const int JoinEffect = 10008176;
    private const int BestQuality = 3;

    /// <summary>How long a god is seen alone before the others join it.</summary>
    private const float AloneSeconds = 2.3f, WizardAloneSeconds = 1.5f;

    [View] private List<SkillItemCtrl> SkillItemList = null!;
    [View] private List<SceneObject> mGodTypeObjList = null!, mSignList = null!;
    [View] private List<Image> mGodIconList = null!, mGodPictureList = null!;
    [View] private Label GodLevelTitle = null!, GodLevelDescText = null!;
    [View] private SceneObject GodLevelParent = null!;
    [View] private ButtonCtrl GodLevelBtn = null!;

    private readonly EffectLoader godEffect = new();
    private readonly Lights otherGodLights = new(), arrivalLights = new();
    private readonly Veils veils = new();
    private Sequence? joining;
    private bool hasOffers;

    private void InitUI(bool isRefresh)
    {
        var offers = DrawOffers();
        var blessings = giver == SkillGiver.Wizard ? DrawBlessings(offers) : [];
        veils.SetSkillItemMask(offers.Count);
        hasOffers = offers.Count > 0;
        ShowCells(offers, blessings, isRefresh);
        ShowFarewell();
        NoneSkillText.SceneObject.SetActive(false);
        ShowContinue(false);
        ShowGods(offers);
        ShowVideo(hasOffers && AllowsVideos(giver) ? CountVideosLeft() : 0);
        Save.IsCanLearnSkill = true;
    }

    private void ShowCells(List<int> offers, List<int> blessings, bool isRefresh)
    {
        for (var i = 0; i < SkillItemList.Count; i++)
        {
            var cell = SkillItemList[i];
            var isShown = i < offers.Count;
            cell.SceneObject.SetActive(isShown);
            cell.SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = 1;
            cell.SetShadowImg(veils[i]);
            if (!isShown)
                continue;
            cell.Init(offers[i], blessings.Count > i ? blessings[i] : -1, isRefresh);
            cell.opentips = OpenTips;
            cell.ShowCloseBtnCall = ShowContinueLater;
            cell.Chosen = Highlight;
            cell.LearnSkillCall = ForgetRoomOffer;
        }
    }

    /// <summary>Lets the other skills step back behind the one that the player has chosen, unless he can still buy them.</summary>
    private void Highlight(SkillItemCtrl chosen)
    {
        foreach (var cell in SkillItemList)
            if (cell == chosen || giver != SkillGiver.Wheel)
                cell.SceneObject.GetOrAddComponent<MotionPlayer>().Play(cell == chosen ? "Chosen" : "NotChosen");
    }

    /// <summary>Shows the gift of a god who has no skill left for the hero.</summary>
    private void ShowFarewell()
    {
        GodLevelParent.SetActive(!hasOffers);
        TextChoose.SceneObject.SetActive(hasOffers);
        GodLevelTitle.Text = Text("神已远离");
        const int IconSize = 25;
        var gift = Text("货币图标大小", Tables.Config_config.GetValue<int>(Tuning.FarewellGift), Currency.Offerings, IconSize);
        GodLevelDescText.Text = Text("这位神已经没有技能给你了", gift);
    }

    private static bool AllowsVideos(int giver) =>
        giver is not (SkillGiver.SkillUpgrade or SkillGiver.Wizard or SkillGiver.Artisan or SkillGiver.GodRoom);

    private static void ResetDraw()
    {
        if (Hero is not { } hero)
            return;
        hero.skillGrouplist.Clear();
        hero.NeedLoadSkillList = true;
    }

    /// <summary>Draws the skills on offer. Skills that are already stored for this god are offered again.</summary>
    private List<int> DrawOffers()
    {
        ResetDraw();
        var isStored = Save.OfferedSkills.GodOf(giver) > 0;
        if (!isStored)
            Save.OfferedSkills.AddGod(giver);
        var offers = new List<int>();
        for (var i = 0; i < SkillItemList.Count; i++)
        {
            var skill = isStored ? Save.OfferedSkills.SkillAt(giver, i) : -1;
            var isNew = skill <= 0;
            if (isNew)
                skill = Hero?.GetRandom9Skill(giver, -1) ?? 0;
            if (skill < 1 || offers.Contains(skill))
                continue;
            offers.Add(skill);
            if (isNew)
                Save.OfferedSkills.KeepSkill(giver, i, skill);
        }

        return offers;
    }

    /// <summary>
    /// Draws a blessing of the same quality for each curse of the wizard. Curses without a blessing are taken off the offer. A resumed run
    /// offers the same blessings again.
    /// </summary>
    private static List<int> DrawBlessings(List<int> offers)
    {
        ResetDraw();
        var kept = Save.OfferedSkills;
        if (kept.GodOf(SkillGiver.Blessing) < 0)
            kept.AddGod(SkillGiver.Blessing);
        var blessings = new List<int>();
        foreach (var (index, curse) in offers.ToArray().Index())
        {
            var blessing = kept.SkillAt(SkillGiver.Blessing, index);
            if (blessing <= 0)
                blessing = Hero?.GetRandom9Skill(SkillGiver.Blessing, Tables.Skill_skill.GetBeanById(curse)?.Quality ?? 0) ?? 0;
            if (blessing <= 0)
            {
                offers.Remove(curse);
                continue;
            }

            kept.KeepSkill(SkillGiver.Blessing, index, blessing);
            blessings.Add(blessing);
        }

        return blessings;
    }

    /// <summary>Shows the god who offers the skills, and behind it the gods who also teach its best ones.</summary>
    private void ShowGods(List<int> offers)
    {
        var gods = GodsOf(offers);
        otherGodLights.StopAll();
        arrivalLights.StopAll();
        // The other gods join when the first one has arrived. The gods of an earlier offer must not appear any more.
        joining?.Kill();
        joining = mSequencePool.Get().Wait(giver == SkillGiver.Wizard ? WizardAloneSeconds : AloneSeconds);
        Text_Title.Text = Text(giver == SkillGiver.SkillUpgrade ? "已学技能升一级" : "恭喜你获得新的技能道具");
        for (var i = 0; i < mGodTypeObjList.Count; i++)
        {
            var type = gods.ElementAtOrDefault(i);
            var room = type == SkillGiver.Wizard ? Tables.RoomConfig.WizardConf : Tables.RoomConfig.GetRoomConfigByGodType(type);
            mGodTypeObjList[i].SetActive(room is not null);
            if (room is null)
                continue;
            var picture = SkillGiver.PictureOf(type);
            mSignList[i].SetActive(picture is null);
            mGodPictureList[i].SceneObject.SetActive(picture is not null);
            if (picture is null)
                SpriteManager.GetUICommon(room.Icon ?? "", mGodIconList[i]);
            else
                SpriteManager.GetCard(picture, mGodPictureList[i]);
            if (i == 0)
            {
                Text_Title.Text = Text(room.Name ?? "");
                godEffect.PlayUIEffect(EffectOf(type), mGodTypeObjList[0].Transform);
            }
            else
                ShowJoiningGod(type, mGodTypeObjList[i]);
        }
    }

    /// <summary>Hides another god until the first one has been seen alone.</summary>
    private void ShowJoiningGod(int god, SceneObject godObject)
    {
        godObject.SetActive(false);
        joining?.Call(() =>
        {
            godObject.SetActive(true);
            otherGodLights.Play(EffectOf(god), godObject.Transform);
            arrivalLights.Play(JoinEffect, godObject.Transform);
        });
    }

    private static int EffectOf(int god) => god == SkillGiver.Mulch ? MulchEffect : GodEffectBase + god;

    /// <summary>The gods of these skills: first the one who offers them, then those who also teach the best ones.</summary>
    private List<int> GodsOf(List<int> offers)
    {
        var best = offers.Select(Tables.Skill_skill.GetBeanById).Where(static row => row is { Quality: BestQuality, TrueID: > 0 });
        var shared = best.SelectMany(static row => Tables.Skill_skill.GetEqualSkill(row!.TrueID));
        var teachers = shared.Select(Tables.Skill_skill.GetSkillType).Where(static type => type > 0);
        return [.. teachers.Prepend(giver).Distinct()];
    }

    /// <summary>Forgets the offer of the room, so that a resumed battle doesn't show it again.</summary>
    private static void ForgetRoomOffer()
    {
        if (!IsGodWish && Hero is not null)
            GameLogic.Release.Mode.RoomGenerate?.CleanRoomSkillData();
    }

    /// <summary>Gives the hero offerings in place of a skill.</summary>
    private void TakeOfferings()
    {
        ShowContinueLater();
        if (!Save.IsCanLearnSkill)
            return;
        if (GodWishLearnSkillProxy.Arguments is { Callback: { } pay } wish)
        {
            wish.OnClickCall = Save.base_lg.Game_GameNotSkillOblation;
            pay();
            return;
        }

        Save.base_lg.Game_GameNotSkillOblation();
    }
}
