using Game.App;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>
    /// Several counters of the device: which rooms of the chapter were reached, the mode of the last run, and what decides when equipment
    /// begins to drop.
    /// </summary>
    public sealed class LocalSaveExtra : LocalSaveBase
    {
        public int stage = 1;
        public Dictionary<int, int> list = []; // rooms of that chapter: 1 once reached
        public int overopencount; // battles that ended
        public int battleinmode = Resumption.ChapterMode;
        public int isHeroMode;
        public int guideequipalllayer; // rooms reached with a single piece of equipment
        public int guidebattleProcess; // 0 until the player knows how to fight
        public long EquipDropRate; // carried from battle to battle
        public uint mTransID;

        public void Init()
        {
            if (Instance.mStage.MaxLevel > 0)
                SetGuideBattleProcess(2);
        }

        public void InitData(int newStage, int layer)
        {
            if (stage != newStage)
            {
                list.Clear();
                stage = newStage;
            }

            list.TryAdd(layer, 0);
        }

        /// <summary>Notes that a room of a chapter was reached.</summary>
        public void AddLayerCount(int newStage, int layer)
        {
            if (GetLayerCount(newStage, layer) != 0)
                return;
            list[layer] = 1;
            Refresh();
        }

        /// <summary>1 when a room of a chapter was reached before, else 0.</summary>
        public int GetLayerCount(int newStage, int layer)
        {
            InitData(newStage, layer);
            return list[layer];
        }

        public void AddEquipAllLayer()
        {
            guideequipalllayer++;
            Refresh();
        }

        /// <summary>Whether equipment can drop. Beginners find none until they know how to use the first piece.</summary>
        public bool Get_Equip_Drop() => Instance.Talents.TimesBought() >= GameConfig.GetEquipUnlockTalentLevel()
            || Instance.GetHaveEquips(withWorn: true).Count > 1
            || Instance.Progress.Chapter() > 1 || guideequipalllayer >= GameConfig.GetEquipGuide_alllayer();

        public bool Get_EquipExp_Drop() => Get_Equip_Drop() && Instance.Talents.TimesBought() >= GameConfig.GetEquipExpUnlockTalentLevel();

        public void SetGuideBattleProcess(int value)
        {
            guidebattleProcess = value;
            Refresh();
        }

        public void SetEquipDropRate(long value)
        {
            EquipDropRate = value;
            Refresh();
        }

        [ForScripts]
        public void InitTransID(uint id)
        {
            if (mTransID >= id)
                return;
            mTransID = id;
            Refresh();
        }

        /// <summary>Gives a number that was never given before.</summary>
        [ForScripts]
        public uint GetTransID()
        {
            mTransID++;
            Refresh();
            return mTransID;
        }
    }
}
