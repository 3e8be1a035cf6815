namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>
    /// A run through a chapter as far as it went, so that the player can go on with it after the game was closed or killed.
    /// Battle code writes its fields and refreshes it; numbers that change often reach the file with the next change that matters.
    /// It has a file for each game server.
    /// </summary>
    public partial class BattleInBase : LocalSaveBase
    {
        /// <summary>Seconds after the last change until the file is written, so that a burst of changes is written once.</summary>
        private const float WriteDelaySeconds = 0.1f;

        /// <summary>Seconds that a change of hit points may wait for a more important one: hits come many times a second.</summary>
        private const float MaxDelaySeconds = 5;

        /// <summary>A loss of a tenth of the hit points at once counts as a price that the hero has paid. Hits take less.</summary>
        private const int PriceParts = 10;

        private Sequence? soonWrite, lateWrite;

        /// <summary>Whether changes wait to be written.</summary>
        public bool IsWriting => soonWrite?.IsAlive == true || lateWrite?.IsAlive == true;

        public static string GetFileName(ulong id) => $"{id}-battle.txt";

        /// <summary>The saved run of the current game server. The record is empty when there is no run to go on with.</summary>
        public static BattleInBase Get()
        {
            var record = FileUtils.GetBattleIn() ?? new();
            if (!record.GetHaveBattle(Station.Story) && record.FallenAfter < 0)
                record.DeInit();
            return record;
        }

        public void SetHaveBattle(bool isOwned)
        {
            bHaveBattle = isOwned;
            if (isOwned)
                FallenAfter = -1;
            Refresh();
        }

        /// <summary>Whether there is a run of this mode to go on with. Training is never taken up again.</summary>
        public bool GetHaveBattle(int mode) => mode != Station.Training && serveruserid == Instance.GetServerUserID() && bHaveBattle;

        public void CheckDifferentID()
        {
            var isNew = serveruserid == 0; // it holds nothing but what was noted for the battle that begins
            if (!isNew && serveruserid != Instance.GetServerUserID())
                DeInit();
        }

        public void LevelInit()
        {
            if (firstshopbuy is not { Count: >= 2 })
                firstshopbuy = [false, false];
            potions ??= [];
        }

        public void ClearBalckShopID()
        {
            BlackShopIDDict.Clear();
            BuyBlackShopIDList.Clear();
        }

        public void ClearFilterSkill() => mFilterSkill.Clear();

        public void UpdateHP(long value)
        {
            if (hp == value)
                return;
            // A price in hit points is written soon: it must not be saved by closing the game.
            var isPrice = maxhp > 0 && (hp - value) * PriceParts >= maxhp;
            hp = value;
            if (isPrice)
                Refresh();
            else
                RefreshLate();
        }

        public void Learn(int skill, int skillLevel)
        {
            learnskills[skill] = skillLevel;
            Refresh();
        }

        /// <summary>Notes that the hero has lost a skill.</summary>
        public void RemoveSkill(int skill)
        {
            skillids.Remove(skill);
            learnskills.Remove(skill);
        }

        /// <summary>Notes from which skills the player has to choose; none when he has chosen.</summary>
        public void SetSkillOffer(int type, List<int> skills)
        {
            leveluptype = type;
            levelupskills = skills;
            Refresh();
        }

        /// <summary>Adds to what the end of the run will show.</summary>
        public void AddReward(RewardData reward)
        {
            RewardDataDict[reward.id] = RewardDataDict.TryGetValue(reward.id, out var existing)
                ? existing with { count = existing.count + reward.count }
                : reward;
            Refresh();
        }

        /// <summary>
        /// Notes an attribute that the hero has got for the rest of the run, so that he has it when the run is taken up again.
        /// </summary>
        public void KeepBonus(string attribute)
        {
            ZongShiAttrList.Add(attribute);
            Refresh();
        }

        public void AddGood(int id)
        {
            goodids.Add(id);
            Refresh();
        }

        /// <summary>The sleeping god may grant the same wishes again.</summary>
        public void ForgetWishes()
        {
            mGodWishDict = [];
            mGodWishChildID = -1;
            Refresh();
        }

        /// <summary>Adds the time in a room that was won.</summary>
        public void CountTime() => CombatTime += (int)TimeAPI.GetTime() - RoomBeginTime;

        public void AddRebornSkill()
        {
            reborn_skill_count++;
            Refresh();
        }

        public void AddRebornUI()
        {
            reborn_ui_count++;
            Refresh();
        }

        [ForScripts]
        public void AddBattleReward() => Refresh();

        public void AddPotion(int id) => (potions ??= []).Add(id);

        public override string ToString() =>
            GetHaveBattle(Station.Story) ? $"Level:{level} Exp:{exp} HP:{hp}" : "BattleInData don't in battle.";

        /// <summary>
        /// Writes the file with the next important change, or after some seconds. For what changes all the time in a fight.
        /// </summary>
        public void RefreshLate()
        {
            if (lateWrite?.IsAlive == true)
                return;
            lateWrite ??= Tweens.New().InRealTime().Wait(MaxDelaySeconds).Call(WriteNow);
            lateWrite.Restart();
        }

        /// <summary>Writes at once what would be written soon.</summary>
        internal void WritePending()
        {
            if (IsWriting)
                WriteNow();
        }

        protected virtual void OnDeInit()
        {
        }

        protected override void OnRefresh()
        {
            soonWrite ??= Tweens.New().InRealTime().Wait(WriteDelaySeconds).Call(WriteNow);
            soonWrite.Restart();
        }

        private void WriteNow()
        {
            soonWrite?.Kill();
            lateWrite?.Kill();
            FileUtils.WriteBattleInThread(this);
        }
    }
}
