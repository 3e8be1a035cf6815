namespace Game.Battle;

/// <summary>Answers what the rules of tables ask about the running battle.</summary>
internal sealed class RunningBattle : BattleView
{
    private FightingHero? heroView;

    private static BattleModuleData Data => GameLogic.Hold.BattleData;

    public override bool IsStarting => GameLogic.mStartGameSeq is not null;

    public override int Stage => Data.Level_CurrentStage;

    public override int Room => GameLogic.Release.Mode.GetCurrentRoomID();

    public override int GameMode => (int)Data.GetMode();

    public override int Layer => Data.GetLayer();

    public override int ActiveID => Data.ActiveID;

    public override bool IsSpecialRoom => GameLogic.Release.MapCreatorCtrl.IsSpecialRoom();

    public override bool IsNeedBabyFirstSkill => GameLogic.Release.Mode.RoomGenerate?.IsNeedBabyFirstSkill() == true;

    public override IReadOnlyList<int> GodTypes =>
        [.. (GameLogic.Release.MapCreatorCtrl.GetGodTypes() ?? []).Select(static god => god.IntValue)];

    public override HeroView? Hero
    {
        get
        {
            if (GameLogic.Self is not { } hero)
                return null;
            if (heroView?.Hero != hero)
                heroView = new(hero);
            return heroView;
        }
    }

    private sealed class FightingHero(EntityHero hero) : HeroView
    {
        /// <summary>The skill that lets a wizard come once.</summary>
        private const int WizardSkill = 1003003;

        public EntityHero Hero => hero;

        public override IReadOnlyDictionary<int, int> LearnedSkills => hero.GetLearnSkill();

        public override IReadOnlyDictionary<int, int> SpringOffers => hero.mGodSpringPrice;

        public override bool IsWhole => hero.m_EntityData.GetHPPercent() >= 1;

        public override float EnemyNumPercent => hero.m_EntityData.attribute.EnemyNumPercent.Value;

        public override void OfferSpring(int spring) => hero.mGodSpringBuy[spring] = false;

        public override bool CanLearnGodSkill(int type) => hero.CanLearnGodSkill(type);

        public override bool IsSkillActive(int skill) => hero.IsSkillActive(skill);

        public override bool TryTakePromisedWizard()
        {
            if (hero.m_EntityData.attribute.WizardShowNum.Value < 1)
                return false;
            hero.RemoveSkill(WizardSkill);
            return true;
        }
    }
}
