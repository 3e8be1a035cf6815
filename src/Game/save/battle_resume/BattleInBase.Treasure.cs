using Game.Battle;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>How much health the treasure monsters of a room have had, and lost.</summary>
    public partial class BattleInBase
    {
        /// <summary>Clears the record of the treasure monsters, for the next room.</summary>
        public void ForgetTreasure()
        {
            monster_hp_times = 0;
            treasuremonster_maxhp = 0;
            treasuremonster_reducehp = 0;
            monster_die_dict.Clear();
        }

        [ForScripts]
        public void SetMonster_hp_times(int count)
        {
            monster_hp_times = count;
            Refresh();
        }

        public void SetMonster_hp_die(int index, bool reached)
        {
            monster_die_dict[index] = reached;
            Refresh();
        }

        /// <summary>Adds up the hit points of the treasure monsters that the server has drawn, with the bonus of the map.</summary>
        public void SetTreasureMonsterMaxhp()
        {
            var huntRow = Instance.GetTableRowData("ChaseAndRun", Instance.RunData.StageMonsterData.PreMonsterID);
            if (Instance.GetTableRowData("LevelMonsterMain", huntRow?.GetInt("MID", -1) ?? -1) is not { } monsters)
                return;
            var totalHp = 0f;
            var hasMonsters = false;
            const int kindsPerRow = 4; // the columns M1 to M4 name the monsters, N1 to N4 their numbers
            for (var i = 1; i <= kindsPerRow; i++)
            {
                var id = monsters.GetInt("M" + i, -1);
                var count = monsters.GetInt("N" + i, -1);
                if (id <= 0 || count <= 0)
                    continue;
                hasMonsters = true;
                totalHp += count * (Instance.GetTableRowData("Character_Char", id)?.GetInt("HP", -1) ?? 0);
            }

            if (!hasMonsters)
                return;
            foreach (var attribute in Goods_goods.GetGoodDatas(GameLogic.Hold.BattleData.mModeData?.GetMonsterTmxAttributes()))
                if (attribute.goodType == "HPMaxInit%")
                    totalHp = (int)((attribute.value / 10000 + 1) * totalHp);
            treasuremonster_maxhp = (int)totalHp;
            Debug.Log($"<color=#FF0000>treasuremonster_maxhp:{treasuremonster_maxhp} </color>");
            Refresh();
        }

        public void AddTreasureMonsterMaxhp(long amount)
        {
            treasuremonster_maxhp += amount;
            Debug.Log($"<color=#FF0000>treasuremonster_maxhp AddNum:{amount} </color>");
            Refresh();
        }

        public void SetTreasureMonsterReducehp(long damage)
        {
            treasuremonster_reducehp += damage;
            Refresh();
        }

        /// <summary>The share of their hit points that the treasure monsters have left.</summary>
        public float GetTreasureCurrectHpPercent()
        {
            var hpLeft = treasuremonster_maxhp - treasuremonster_reducehp;
            return hpLeft >= 1 ? (float)hpLeft / treasuremonster_maxhp : 0;
        }
    }
}
