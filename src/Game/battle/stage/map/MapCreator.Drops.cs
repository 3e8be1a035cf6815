using Game.Save;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

// What the hero gets in a cleared room: drops on the ground, currencies that the server has granted, and health.
public sealed partial class MapCreator
{
    [IdOf("Goods_goods")] private const int WizardGoods = 9008;
    private const string TruffleNoseSkill = "SkillAlone9000430";
    private const string NightSnackSkill = "SkillAlone1000812";
    private const string SecondHelpingSkill = "SkillAlone1009620";
    private const int UsualGoldPercent = 100;

    private bool canDrop = true;
    private int turnTableGold = UsualGoldPercent;
    private int bossLevelGold = UsualGoldPercent;
    private int babyLevelGold;
    private int dropSkillID;

    public void SetDrop(bool canDrop) => this.canDrop = canDrop;

    public bool CanDrop() => canDrop;

    public void AddTurnTableGold(int value) => AddRate(ref turnTableGold, value, nameof(AddTurnTableGold));

    public void AddBossLevelGold(int value) => AddRate(ref bossLevelGold, value, nameof(AddBossLevelGold));

    public void AddBabyLevelGold(int value) => AddRate(ref babyLevelGold, value, nameof(AddBabyLevelGold));

    public int GetTurnTableGold() => turnTableGold;

    public float GetBabyLevelGold() => babyLevelGold;

    /// <summary>Drops around the hero what the server has granted for this room, and shows the amounts one after the other.</summary>
    public void CreateDropGold()
    {
        if (GameLogic.Self is not { } hero)
            return;
        hero.OnCurrentyUpdate?.Invoke();
        var drops = new List<BattleDropData>();
        foreach (var (currency, amount) in LocalSave.Instance.PreparedRewards.Money)
        {
            if (Drops.IsDroppedByMonsters(currency))
                continue;
            // These texts go on when the hero leaves the room.
            var changeTexts = Tweens.New().Wait(1).Call(() => ShowGain(currency, amount));
            ReadOnlySpan<int> bonuses = [GetExtrasGoldNum(currency, amount), GetExtrasGoldNum2(currency, amount)];
            foreach (var bonus in bonuses)
                if (bonus > 0)
                    changeTexts.Wait(0.5f).Call(() => ShowGain(currency, bonus));
            AddDropGrod(drops, currency, amount);
        }

        if (drops.Count > 0)
            GameLogic.Release.Mode.CreateGoods(hero.position, drops, radius: 3);
    }

    /// <summary>What talents and a witch add to a currency. It is only shown: the server has counted it already.</summary>
    public int GetExtrasGoldNum(int currency, int amount)
    {
        if (GameLogic.Self?.m_EntityData.attribute is not { } attributes)
            return 0;
        var (talentBonus, witchBonus) = currency switch
        {
            Currency.Gold => (attributes.GainStonePercent, attributes.WitchGainStonePercent),
            Currency.ForgeKeys => (attributes.ForgedStonePercent, attributes.WitchForgedStonePercent),
            Currency.TalentKeys => (attributes.GainTalentPercent, attributes.WitchGainTalentPercent),
            Currency.PetFood => (attributes.GainAnimalPercent, attributes.WitchGainAnimalPercent),
            Currency.Offerings => (attributes.GainOblationPercent, attributes.WitchGainOblationPercent),
            _ => default,
        };
        if (talentBonus is null || witchBonus is null)
            return 0;
        var skillBonus = witchBonus.Value > 0 ? GameLogic.GetEntityDataArgs<float>(TruffleNoseSkill, "addpecent") : 0;
        return (int)MathF.Floor((talentBonus.Value + witchBonus.Value + skillBonus) * amount);
    }

    /// <summary>What a second attribute adds to offerings. It is only shown, too.</summary>
    public int GetExtrasGoldNum2(int currency, int amount) =>
        currency == Currency.Offerings
            ? (int)MathF.Floor((GameLogic.Self?.m_EntityData.attribute.GainOblationPercent2.Value ?? 0) * amount)
            : 0;

    /// <summary>Adds the pickups for an amount, as few as possible.</summary>
    public List<BattleDropData> AddDropGrod(List<BattleDropData> list, int currency, int amount) =>
        Drops.AddCurrency(list, currency, amount, Currency.Offerings);

    /// <summary>Shows once how much of a currency was granted.</summary>
    public void ShowDropMoneyChange(int currencyType)
    {
        if (!LocalSave.Instance.PreparedRewards.AmountsToShow.TryGetValue(currencyType, out var amount))
            return;
        ShowGain(currencyType, amount);
        LocalSave.Instance.PreparedRewards.AmountsToShow[currencyType] = 0;
    }

    /// <summary>A column beside the hero, on the side of the room's middle.</summary>
    public int DropPosX(int randMin, int randMax) => DropPosXNew(entity: null, randMin, randMax);

    /// <summary>A row beside the hero.</summary>
    public int DropPosY(int randMin, int randMax) => DropPosYNew(entity: null, randMin, randMax);

    /// <summary>A free cell beside the hero, apart from events and doors, for what he has to touch.</summary>
    public RoomCell FreeCellBesideHero(int randMin, int randMax) =>
        GetNearestApart(new(DropPosX(randMin, randMax), DropPosY(randMin, randMax)));

    public int DropPosXNew(EntityBase? entity, int randMin, int randMax)
    {
        var from = (entity ?? GameLogic.Self)?.position.X ?? 0;
        var x = from + StepInwards(from, GameLogic.Random(randMin, randMax)) - CombineOffset.X;
        return x < 0 || x >= width ? width / 2 : (int)x;
    }

    public int DropPosYNew(EntityBase? entity, int randMin, int randMax)
    {
        var from = (entity ?? GameLogic.Self)?.position.Z ?? 0;
        var y = CombineOffset.Y - from - StepInwards(from, GameLogic.Random(randMin, randMax));
        return y < 0 || y >= height ? height / 2 : (int)y;
    }

    public void AddDropSkill(int skillID)
    {
        Debug.Log($"DropSkill:{skillID}");
        dropSkillID = skillID;
    }

    public int GetDropSkillID() => dropSkillID;

    public void ShowDropSkill(int skillID)
    {
        if (skillID == 0)
            return;
        AddDropSkill(skillID); // the window asks for it
        WindowUI.ShowWindow(WindowID.WindowID_GetSkill);
    }

    /// <summary>Places the wizard or the spring, if the room has one.</summary>
    public void CreateWizardDrop()
    {
        if (mTransfer?.isHunting == true || !Battle.isEnterSourceMain())
            return;
        var mode = LocalSave.Instance.IsHeroMode();
        if (Tables.Level_main.WizardRoomID(mode, week_id, stageid, roomid) > 0)
            CreateWizardDrop(WizardGoods, isRandom: true, isCreate: true);
        var springRoomID = Tables.Level_main.IsSpringRoom(mode, week_id, stageid, roomid);
        if (springRoomID < 1)
            return;
        // After an interruption only the fact that there is a spring is known, and not its row.
        var room = Tables.RoomConfig.GetBeanById(springRoomID) ?? Tables.RoomConfig.SpringConf;
        CreateWizardDrop(room?.DropGoodID ?? 0, isRandom: true, isCreate: true);
    }

    /// <summary>Places a thing in the middle of the room, or at a random free cell a few steps from the hero.</summary>
    /// <param name="isCreate">Not used.</param>
    public void CreateWizardDrop([IdOf("Goods_goods")] int dropGoodID, bool isRandom, bool isCreate)
    {
        if (dropGoodID <= 0)
            return;
        if (isRandom)
            CreateGoodAgain(dropGoodID, maxRadius: 5, minRadius: 3);
        else
            CreateGoodExtra(dropGoodID, width / 2, height / 2);
    }

    /// <summary>Heals the hero when a room is cleared, if he has the skill for that.</summary>
    public void AbsorbRecoverHP()
    {
        const int NightSnackSkillID = 1000812;
        var targetHpRatio = GameLogic.GetEntityDataArgs<float>(NightSnackSkill, "hppercent");
        if (GameLogic.Self is not { } hero || targetHpRatio == 0 || hero.m_EntityData.GetHPPercent() >= targetHpRatio)
            return;
        // A little more than what is missing, because the amount is rounded down.
        var healRatio = targetHpRatio - hero.m_EntityData.GetHPPercent() + 0.005f;
        var heal = (long)(healRatio * hero.m_EntityData.MaxHP);
        hero.OnReduceHP(hero, heal);
        Color.TryParse("#FD6CFDFF", out var colour);
        GameLogic.AppendTextChange(LanguageManager.Instance.GetSkillName(NightSnackSkillID), colour, HitType.SkillTips, interval: 1);
        GameLogic.AppendTextChange(LanguageManager.Instance.GetLanguageByTID("恢复血量", heal), colour, HitType.SkillTips, interval: 1);
        var shieldRatio = GameLogic.GetEntityDataArgs<float>(SecondHelpingSkill, "recoverRatio");
        if (heal >= 1 && shieldRatio > 0)
            hero.m_EntityData.UpdateDamageAbsorptionShield((int)DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_4,
                (int)MathF.Floor(shieldRatio * heal));
    }

    /// <summary>Gives a hero who comes back to life in a dark room the buff of darkness again.</summary>
    public void DoHeroReborn()
    {
        if (IsLightRoom() && !IsOpenDoor() && Rooms?.CanOpenDoor() == false)
            GameLogic.SendBuff(GameLogic.Self, GetLightBuffID());
    }

    public void OpenCurrencyPanel() => WindowUI.ShowWindow(WindowID.WindowID_Currency);

    /// <summary>Closes what the player has opened in a cleared room.</summary>
    public void CloseCurrency()
    {
        foreach (var window in (ReadOnlySpan<WindowID>)
                 [
                     WindowID.WindowID_Currency, WindowID.WindowID_EventGodSpring, WindowID.WindowID_GetSkillList,
                     WindowID.WindowID_EventBlackShop, WindowID.WindowID_EventGodWish, WindowID.WindowID_PopWindow,
                 ])
            WindowUI.CloseWindow(window);
    }

    private static void AddRate(ref int rate, int value, string caller)
    {
        rate += value;
        Debug.Log($"{caller} rate:{rate}");
    }

    private static void ShowGain(int currency, int amount)
    {
        if (amount > 0)
            GameLogic.ShowGoldNumChange(currency, amount);
    }

    /// <summary>A step towards the middle of the room; from the middle itself to either side.</summary>
    private static int StepInwards(float position, int step)
    {
        var isForward = position < 0 || (position == 0 && GameLogic.Random(0, 100) >= 50);
        return isForward ? step : -step;
    }
}
