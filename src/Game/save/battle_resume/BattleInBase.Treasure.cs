using Game.Battle;

namespace Game.Save;

public sealed partial class LocalSave
{
    public partial class BattleInBase
    {
        /// <summary>Another room begins, in which nobody is caught yet.</summary>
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

        /// <summary>Adds up the hit points of the treasure monsters that the server has drawn, with what the map adds.</summary>
        public void SetTreasureMonsterMaxhp()
        {
            var hunt = Instance.GetTableRowData("ChaseAndRun", Instance.RunData.StageMonsterData.PreMonsterID);
            if (Instance.GetTableRowData("LevelMonsterMain", hunt?.GetInt("MID", -1) ?? -1) is not { } monsters)
                return;
            var total = 0f;
            var found = false;
            for (var i = 1; i <= 4; i++)
            {
                var id = monsters.GetInt("M" + i, -1);
                var count = monsters.GetInt("N" + i, -1);
                if (id <= 0 || count <= 0)
                    continue;
                found = true;
                total += count * (Instance.GetTableRowData("Character_Char", id)?.GetInt("HP", -1) ?? 0);
            }

            if (!found)
                return;
            foreach (var good in Goods_goods.GetGoodDatas(GameLogic.Hold.BattleData.mModeData?.GetMonsterTmxAttributes()))
                if (good.goodType == "HPMaxInit%")
                    total = (int)((good.value / 10000 + 1) * total);
            treasuremonster_maxhp = (int)total;
            Refresh();
        }

        public void AddTreasureMonsterMaxhp(long amount)
        {
            treasuremonster_maxhp += amount;
            Refresh();
        }

        public void SetTreasureMonsterReducehp(long damage)
        {
            treasuremonster_reducehp += damage;
            Refresh();
        }

        /// <summary>The share of its hit points that is left.</summary>
        public float GetTreasureCurrectHpPercent()
        {
            var left = treasuremonster_maxhp - treasuremonster_reducehp;
            return left >= 1 ? (float)left / treasuremonster_maxhp : 0;
        }
    }
}
