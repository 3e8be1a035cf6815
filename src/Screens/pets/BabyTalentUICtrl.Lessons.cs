using Game.App;

namespace Screens.Pets;

/// <summary>
/// Lessons, each of which raises the ability of a pet with some luck. Some abilities need a breakthrough first. More lessons can be bought
/// for diamonds.
/// </summary>
public sealed partial class BabyTalentUICtrl
{
    private const int LearnEffect = 10008146, SuccessEffect = 10008147, FailEffect = 10008157,
        LevelEffect = 10008162, BuyEffect = 10008148, BreakthroughEffect = 10008230, KnownEffect = 10008145;
    private const float SuspenseSeconds = 0.5f;

    [View] private Label TalentUpChance = null!, TalentUpText = null!, PetWishText = null!,
        PetWishPrice = null!, ResultText = null!, TalentUnLockText = null!;
    [View] private ProgressTextCtrl mRewardProgress = null!;
    [View] private ButtonCtrl TalentUpBtn = null!, PetWishBtn = null!, TalentUnLockBtn2 = null!;
    [View] private RedNodeCtrl TalentUpRed = null!, TalentUnLockRed2 = null!;
    [View] private SceneObject PetMask = null!;

    private readonly EffectLoader learnLight = new(), resultLight = new(),
        levelLight = new(), buyLight = new(), breakthroughLight = new(), knownLight = new();

    /// <summary>For each line of talents, whether the chosen pet knew the talent when it was last shown.</summary>
    private readonly Dictionary<int, bool> knownTalents = [];

    private Sequence? resultDelay;

    private bool NeedsBreakthrough => Save.PetCare.NeedsTalent(chosenPetID, isOtherPlayer: false);

    /// <summary>Shows the chance of the next lesson, and what can be done.</summary>
    public void InitPetWishInfo()
    {
        ShowChance();
        ShowMoreLessonsButton();
        ShowLessonButton();
        PetQuestions.ShowSecondTalentButton(TalentUnLockBtn2, TalentUnLockText, TalentUnLockRed2, Pet, Row);
    }

    private void ShowChance()
    {
        var chance = 0;
        if (Row is not null)
            chance = PetRules.LessonChance(Tables.Character_Baby, Pet, Save.RunData.GodPunishValue, Save.PetCare.LessonChanceBonus());
        TalentUpChance.Text = NeedsBreakthrough ? "" : Text("升级几率：%s1", $"{chance}%");
        mRewardProgress.Value = chance / 100f;
    }

    /// <summary>Shows the button that sells more lessons.</summary>
    private void ShowMoreLessonsButton()
    {
        var price = GameConfig.GetValue<int>(Tuning.BlessingPrice);
        var isSoldOut = Save.RunData.BuyBabyLevelUpTalentTimes >= GameConfig.GetValue<int>(Tuning.MaxBlessings);
        var canAnyLearn = Save.GetBabyList(isOther: false).ToArray()
            .Any(static pet => PetRules.CanLearnMore(pet, Tables.Character_Baby));
        PetWishText.Text = Text("祝福次数：+%s1", GameConfig.GetValue<int>(Tuning.LessonsPerBlessing));
        PetWishPrice.Text = isSoldOut ? Text("售罄") : Text("需求货币数量", Currency.Diamonds, price);
        if (!canAnyLearn)
            PetWishPrice.Text = Text("天赋已满级");
        PetWishPrice.Color = Save.CurrencyData[Currency.Diamonds] < price ? GoldTextCtrl.redColor : Color.White;
        PetWishBtn.SetEnable(canAnyLearn && !isSoldOut);
    }

    private void ShowLessonButton()
    {
        var lessonsLeft = Save.RunData.BabyLevelUpTalentTimes;
        var isFull = Row is { } row && Pet.Star >= row.TalentMaxLevel;
        TalentUpText.Text = LessonText(isFull, lessonsLeft);
        TalentUpBtn.SetEnable(Row is not null && (NeedsBreakthrough || !isFull && lessonsLeft > 0));
        TalentUpBtn.SetGray(TalentUpBtn.Enable && (!NeedsBreakthrough || Purchase.CanPay(PetRules.TalentCost(Pet, Row!))));
        UpdateRedNode(TalentUpRed, NeedsBreakthrough && Save.PetCare.CanWakeTalent(chosenPetID, isOtherPlayer: false),
            RedNodeType.eWarning);
    }

    private string LessonText(bool isFull, int lessonsLeft)
    {
        if (NeedsBreakthrough)
            return Text("天赋突破");
        return isFull ? Text("天赋已满级") : Text("天赋升级(%s1)次", lessonsLeft);
    }

    private void InitLessons()
    {
        TalentUpBtn.onClick = () =>
        {
            if (Row is not { } row)
                return;
            if (NeedsBreakthrough)
                PetQuestions.AskForBreakthrough(Pet, row);
            else if (Save.RunData.BabyLevelUpTalentTimes > 0 && Pet.Star < row.TalentMaxLevel)
                Save.base_lg.Pet_BabyUpStar(row.BabyID);
        };
        TalentUnLockBtn2.onClick = () =>
        {
            if (Row is { } row)
                PetQuestions.AskForSecondTalent(Pet, row);
        };
        PetWishBtn.onClick = static () => Purchase.RunWhenCovered(
            [LocalSave.RewardData.OfCurrency(Currency.Diamonds, GameConfig.GetValue<int>(Tuning.BlessingPrice))], Save.base_lg.Baby_BuyTalentTimes);
    }

    /// <summary>Shows the result of a lesson after a moment of suspense, during which nothing else can be done.</summary>
    private void ShowResult(bool isLearned)
    {
        ClearResult();
        ShowBusy(true);
        TalentUpChance.Text = "";
        learnLight.PlayUIEffect(LearnEffect, mEffectTran);
        resultDelay = mSequencePool.Get().Wait(SuspenseSeconds).Call(() =>
        {
            ShowPets();
            ShowPet();
            ResultText.Text = Text(isLearned ? "升级成功" : "升级失败");
            resultLight.PlayUIEffect(isLearned ? SuccessEffect : FailEffect, ModelStage.Transform);
            if (isLearned)
                levelLight.PlayUIEffect(LevelEffect, TalentNum.Transform);
            else
                TipsUIManager.Instance.ShowByTID("升级失败"); // it stays longer than the sign over the pet
        }).Wait(SuspenseSeconds).Call(InitBabyInfo);
    }

    private void ClearResult()
    {
        resultDelay?.Kill();
        resultDelay = null;
        ResultText.Text = "";
        ShowBusy(false);
    }

    private void ShowBusy(bool isBusy)
    {
        LeaveBtn.SceneObject.SetActive(!isBusy);
        TalentUpBtn.SceneObject.SetActive(!isBusy);
        PetMask.SetActive(isBusy);
    }

    /// <summary>Plays an effect at each talent that the pet has just learned.</summary>
    private void ShowNewTalents(Character_Baby row)
    {
        foreach (var (line, ability) in PetTalents.NeededAbilities(row).Index())
        {
            var isKnown = Pet.Star >= ability;
            if (isKnown && knownTalents.TryGetValue(line, out var wasKnown) && !wasKnown)
                knownLight.PlayUIEffect(KnownEffect, TalentBgList[line].Transform);
            knownTalents[line] = isKnown;
        }
    }
}
