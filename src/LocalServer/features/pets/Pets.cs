/*
 * Handles the commands that change the player's pets, and keeps the pet list, the open places and
 * the line-up in his run. Handlers that charge a price check the rules first, then take the price,
 * and only then change the run and answer, so a failed check costs the player nothing. OwnedPet
 * and Find look pets up, also for the lessons and the bonds, while SetPet writes the line-up.
 * Prices and limits come from PetRules and the rule tables.
 */
using ClientLogic.Data;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.BABY_OPTION;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The player's pets. He unlocks them with footprints, feeds and awakens them, and puts them into the places of the line-up.
/// </summary>
internal static class Pets
{
    /// <summary>Stands for an empty place.</summary>
    private const int None = -1;

    /// <summary>
    /// The argument positions differ between the two kinds of command. Handlers of BABY_OPTION
    /// commands read their own arguments from position 1 on, those of CMD_BABY commands from
    /// position 0.
    /// </summary>
    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_BABY_LEVEL_UN_LOCK, UnlockPet);
        on.Command(Command.CMD_BABY_LEVEL_UP, Feed);
        on.Command(Command.CMD_BABY_COMBAT_UPDATE, PlacePet);
        on.Command(BABY_OPTION_LOCK_SLOT, OpenPlace);
        on.Command(BABY_OPTION_TALENT_UP_LEVEL, HelpTalent);
        on.Command(BABY_OPTION_TALENT_UP2_LEVEL, WakeSecondTalent);
        on.Command(BABY_OPTION_WAKE_UP_LEVEL, request =>
        {
            var pet = Awaken(request, isBreakthrough: false);
            // Awaken has checked and paid for the step but leaves WakeLevel alone, so it is raised
            // here. A breakthrough doesn't raise it, and changes only Wake2Level, inside Awaken.
            pet.WakeLevel++;
            request.AnswerValues(BABY_OPTION_WAKE_UP_LEVEL, pet.BabyID, pet.WakeLevel);
        });
        on.Command(BABY_OPTION_WAKE_UP2_LEVEL, request =>
        {
            var pet = Awaken(request, isBreakthrough: true);
            request.AnswerValues(BABY_OPTION_WAKE_UP2_LEVEL, pet.BabyID, pet.Wake2Level);
        });
        on.Command(BABY_OPTION_SHOP_EXCHARGE, Trade);
    }

    /// <summary>Opens the first place and gives the footprints of the first pet, when the pet house has been built.</summary>
    public static void GiveStarterGoods(Request request)
    {
        // Place 0 opens here without the house level and the price that OpenPlace asks for.
        request.Player.Run.BabyOpenFlag[0] = true;
        request.Answer(BABY_OPTION_LOCK_SLOT, 0);
        if (request.Server.Rules.Character_Baby.GetBeanById(request.Server.Constant(Tuning.FirstPet)) is { } firstPet)
            request.GiveOrMail(Rewards.Item, firstPet.UnlockCostItemID, 1);
    }

    /// <summary>The pet that an argument of the request names. The request is refused if the player doesn't have that pet.</summary>
    public static (DPlayerBabyInfo Pet, Character_Baby Row) OwnedPet(Request request, byte argument)
    {
        var id = request.Argument(argument);
        // Both the player's list and the rule table must know the pet, so callers get a row that
        // is never null.
        return Find(request.Player, id) is { } pet && request.Server.Rules.Character_Baby.GetBeanById(id) is { } row
            ? (pet, row)
            : throw new Refusal(RefusalCode.NotDone, $"pet {id} is not the player's");
    }

    /// <summary>
    /// Returns null when the player lacks the pet. Handlers write to the pet they get, so it has to
    /// be the entry of the list itself, not a copy.
    /// </summary>
    public static DPlayerBabyInfo? Find(Character player, int id) => player.Run.BabyList.FirstOrNull(pet => pet.BabyID == id);

    private static void Feed(Request request)
    {
        var (pet, row) = OwnedPet(request, 0);
        // The price stands under the level the pet has now, not the one it reaches: a pet at level
        // 5 pays row 5 and becomes level 6. A missing row ends the rise just as the pet's own
        // limit does.
        if (pet.Level >= row.UpLevelMax || request.Server.Rules.Equip_Upgrade.GetBeanById(pet.Level) is not { } price)
            throw new Refusal(RefusalCode.Highest, $"pet {pet.BabyID} does not rise from level {pet.Level}");
        request.Pay(price.BabyUpLevelCoins.Select(static coin => new LocalSave.RewardData(Rewards.Money, coin.Key, coin.Value)));
        pet.Level++;
        request.Answer(Result.CMD_BABY_LEVEL_UP, pet.BabyID, pet.Level);
    }

    private static void OpenPlace(Request request)
    {
        var slot = request.Argument(1);
        // The table row is looked up before the flag is read, so a number without a row is refused
        // and never used as an index.
        var row = request.Server.Rules.BabySlot.GetBeanById(slot) ?? throw new Refusal(RefusalCode.Closed, $"there is no place {slot}");
        if (request.Player.Run.BabyOpenFlag[slot])
            throw new Refusal(RefusalCode.Taken, $"place {slot} is open");
        CheckHouseLevel(request, row.LockBuildLv);
        request.Pay(row.MatCondSET.Costs());
        request.Player.Run.BabyOpenFlag[slot] = true;
        request.Answer(BABY_OPTION_LOCK_SLOT, slot);
    }

    /// <summary>Pays for the help without which a pet stops learning at some levels of its ability.</summary>
    private static void HelpTalent(Request request)
    {
        var (pet, row) = OwnedPet(request, 1);
        // As long as DueTalentAbility names an ability, PetLessons refuses to teach the pet. That
        // ability is what UpLevel records once the help is paid for.
        if (PetRules.DueTalentAbility(pet, row) is not { } ability)
            throw new Refusal(RefusalCode.NotDone, $"pet {pet.BabyID} needs no help at ability {pet.Star}");
        request.Pay(PetRules.TalentCost(pet, row));
        pet.UpLevel = ability;
        request.AnswerValues(BABY_OPTION_TALENT_UP_LEVEL, pet.BabyID, pet.UpLevel);
    }

    private static void WakeSecondTalent(Request request)
    {
        var (pet, row) = OwnedPet(request, 1);
        if (!PetRules.MayWakeSecondTalent(pet, row))
            throw new Refusal(RefusalCode.NotDone, $"pet {pet.BabyID} has no second talent to wake at ability {pet.Star}");
        request.Pay(PetRules.SecondTalentCost(row));
        // The second talent has a single step, so this is set to 1 and not counted up.
        pet.Up2Level = 1;
        request.AnswerValues(BABY_OPTION_TALENT_UP2_LEVEL, pet.BabyID, pet.Up2Level);
    }

    private static void UnlockPet(Request request)
    {
        var petID = request.Argument(0);
        var row = request.Server.Rules.Character_Baby.GetBeanById(petID)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no pet {petID}");
        if (Find(request.Player, petID) is not null)
            throw new Refusal(RefusalCode.Taken, $"pet {petID} is the player's");
        // Level 1 means that the pet house must at least have been built.
        CheckHouseLevel(request, 1);
        if (request.Player.Progress.Level < row.UnlockLv)
            throw new Refusal(RefusalCode.Closed, $"pet {petID} comes at level {row.UnlockLv}");
        request.Pay(PetRules.UnlockPrice(row));
        // The footprints are taken on top of the price above. A pet whose row asks for none skips
        // this.
        if (row.UnlockCostItemNum > 0)
            Goods.Take(request, row.UnlockCostItemID, row.UnlockCostItemNum);
        // The pet must be in the list before the last two calls, since one counts the list and the
        // other searches it for the members of bonds. With ability 1, a new pet can already
        // complete a bond that asks for no more.
        request.Player.Run.BabyList.Add(new DPlayerBabyInfo { BabyID = petID, Level = 1, Star = 1 });
        TakeAlong(request, petID);
        request.Answer(Result.CMD_BABY_LEVEL_UN_LOCK, petID, 0, 1, 1);
        request.Count(Deed.Pets, request.Player.Run.BabyList.AsSpan().Length, isTotal: true);
        Bonds.CompleteBonds(request.Server, request.Player, request.Session);
    }

    /// <summary>A new pet walks beside the hero at once if there is a place for it.</summary>
    private static void TakeAlong(Request request, int petID)
    {
        var run = request.Player.Run;
        for (byte slot = 0; slot < request.Server.Constant(Tuning.FightingPets); slot++)
            if (run.BabyOpenFlag[slot] && run.BabyCombatList[slot] <= 0)
            {
                SetPet(request, slot, petID);
                return;
            }
    }

    /// <summary>Puts a pet into a place of the line-up. It leaves its old place first.</summary>
    private static void PlacePet(Request request)
    {
        var lineUp = request.Player.Run.BabyCombatList;
        var openPlaces = request.Player.Run.BabyOpenFlag;
        var slot = (byte)request.Argument(0, max: lineUp.GetMaxNum() - 1);
        if (!openPlaces[slot])
            throw new Refusal(RefusalCode.Closed, $"place {slot} is closed");
        // None empties the place, so it must not go through OwnedPet, which would look for a pet
        // of that number.
        var petID = request.RawArgument(1) == None ? None : OwnedPet(request, 1).Pet.BabyID;
        var oldSlot = petID == None ? -1 : Array.IndexOf(lineUp.ToArray(), petID);
        // Clearing the old place keeps a pet from standing in two places. When pet 7 moves from
        // place 0 to place 2, place 0 becomes -1 and place 2 becomes 7. A pet that stood in place
        // 2 leaves the line-up and is not swapped back.
        if (oldSlot >= 0 && oldSlot != slot)
            SetPet(request, (byte)oldSlot, None);
        SetPet(request, slot, petID);
    }

    /// <summary>
    /// Writes the place and reports it in one step, so a move between places sends two answers.
    /// </summary>
    private static void SetPet(Request request, byte slot, int pet)
    {
        request.Player.Run.BabyCombatList.Set(slot, pet);
        request.Answer(Result.CMD_BABY_COMBAT_UPDATE, slot, pet);
    }

    /// <summary>Pays for the next step of a pet's awakening. The request is refused if that step is of the other kind.</summary>
    private static DPlayerBabyInfo Awaken(Request request, bool isBreakthrough)
    {
        var (pet, row) = OwnedPet(request, 1);
        var houseLevel = request.Player.Buildings.LevelOf(Building.PetHouse);
        if (request.Server.Rules.Character_BabyWake.GetBeanById(row.WakeID) is not { } wake || !PetRules.MayAwake(pet, wake, houseLevel))
            throw new Refusal(RefusalCode.Closed, $"pet {pet.BabyID} does not awake yet");
        // The comparison with zero comes first: a step is a breakthrough if its number is above
        // zero, and that must match the command that was sent. No next step is refused in the same
        // way.
        if (PetRules.NextWake(pet, wake) is not { } step || step.Breakthrough > 0 != isBreakthrough)
            throw new Refusal(RefusalCode.Highest, $"pet {pet.BabyID} takes no such step at {pet.WakeLevel}");
        CheckHouseLevel(request, step.HouseLevel);
        request.Pay(step.Costs);
        // An ordinary step has no breakthrough number above zero and so leaves Wake2Level as it
        // is. The maximum also keeps a lower number from setting it back.
        pet.Wake2Level = Math.Max(pet.Wake2Level, step.Breakthrough);
        return pet;
    }

    /// <summary>Trades footprints of a pet that has learned enough for those of another pet.</summary>
    private static void Trade(Request request)
    {
        var tradeID = request.Argument(1);
        var count = request.Argument(2, min: 1, max: 99);
        var houseLevel = request.Player.Buildings.LevelOf(Building.PetHouse);
        var row = request.Server.Rules.Character_BabyShop.GetBeanById(tradeID)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no trade {tradeID}");
        // The price is for one piece and depends on the level of the pet house. Zero or less means
        // that the trade is closed at this level.
        var price = PetRules.GetNeedMatNum(row, houseLevel);
        if (Find(request.Player, row.Character_BabyID) is not { } ownedPet || ownedPet.Star < row.Character_BabyLevel || price <= 0)
            throw new Refusal(RefusalCode.Closed, $"trade {tradeID} is not open");
        // At a price of 3 and a count of 5, 15 pieces are taken and 5 are given.
        Goods.Take(request, row.Equip_equipID2, price * count);
        request.Give(Rewards.Item, row.Equip_equipID1, count, Rewards.ShownAsMessage);
        request.Answer(BABY_OPTION_SHOP_EXCHARGE);
    }

    /// <summary>
    /// Passes when the house stands exactly at the level, and a level of 0 asks for nothing.
    /// </summary>
    private static void CheckHouseLevel(Request request, int level)
    {
        if (request.Player.Buildings.LevelOf(Building.PetHouse) < level)
            throw new Refusal(RefusalCode.Closed, $"the pet house has to reach level {level}");
    }
}
