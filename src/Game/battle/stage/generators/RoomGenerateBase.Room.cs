namespace Game.Battle;

public abstract partial class RoomGenerateBase
{
    public enum RoomType
    {
        eInvalid = 0,
        eNormal = 1,
        eEvent = 2,
        eBoss = 3,
    }

    /// <summary>One room of the stage: its map, and the size that follows from it.</summary>
    public sealed class Room
    {
        /// <summary>The widths that maps can have. A map has the greatest one that its first row fills.</summary>
        private static readonly int[] mapWidths = [35, 29, 23, 21, 15, 13];

        private const int NarrowWidth = 11, WideWidth = 35;

        private int roomProduceType;

        public int StageID { get; private set; }

        public int WeekID { get; private set; }

        public int RoomID { get; private set; }

        /// <summary>The number of the template that has the size of the room.</summary>
        public int ResourcesID { get; private set; }

        public int RoomWidth { get; private set; }

        public int RoomHeight { get; private set; }

        public int TMXID { get; private set; }

        public RoomType RoomType { get; private set; }

        public bool IsBossRoom => RoomType == RoomType.eBoss;

        /// <summary>The position of the left wall.</summary>
        public float playerx { get; private set; }

        /// <summary>The position of the lower wall.</summary>
        public float playery { get; private set; }

        /// <summary>How far from the wall the hero enters.</summary>
        public float offset { get; } = 1;

        public void SetStageID(int id) => StageID = id;

        [ForScripts]
        public void SetWeekID(int id) => WeekID = id;

        public void SetRoomID(int id)
        {
            RoomID = id;
            RoomType = RoomType.eNormal;
            ResourcesID = 1;
            RoomHeight = 29;
        }

        public void SetTmx(int mapID, bool setRoomType)
        {
            TMXID = mapID;
            if (setRoomType)
                ExcuteTmxName();
            Init();
        }

        public void ExcuteTmxName() =>
            RoomType = GameLogic.Release.MapCreatorCtrl.CheckRoomType(GameLogic.Hold.BattleData.IsHeroMode(), WeekID, StageID, RoomID);

        public void Init()
        {
            ResourcesID = GetRoomResourceID(TMXID);
            RoomWidth = GetRoomWidth(TMXID);
            RoomHeight = GetRoomHeight(TMXID);
            playerx = -0.5f * RoomWidth;
            playery = -0.5f * RoomHeight * Engine.Models.Room.CellDepth;
        }

        public void SetRoomProduceType(int roomConfigID) =>
            roomProduceType = LocalModelManager.Instance.RoomConfig.GetBeanById(roomConfigID)?.roomType ?? 0;

        public int GetRoomProduceType() => roomProduceType;

        public static int GetRoomWidth(int mapID)
        {
            if (GameLogic.Release.MapCreatorCtrl is { mRoomChildID: not -1 } map
                && !GameLogic.Hold.Guide.GetNeedGuide() && map.CheckSpecialRoom(updateData: false))
                return NarrowWidth;
            if (LocalModelManager.Instance.Level_map.GetMapList(mapID) is not [var first, ..])
                return WideWidth;
            foreach (var width in mapWidths)
                if (HasColumn(width))
                    return width;
            return HasColumn(NarrowWidth) ? NarrowWidth : WideWidth;

            bool HasColumn(int column) => first.Column.Length >= column && first.Column[column - 1] != -1;
        }

        public static int GetRoomResourceID(int mapID) => TemplateFor(GetRoomWidth(mapID)).Number;

        public static int GetRoomHeight(int mapID) => TemplateFor(GetRoomWidth(mapID)).Rows;

        /// <summary>The number of the template that fits a map with this many columns, and how many rows it has.</summary>
        public static (int Number, int Rows) TemplateFor(int width) => width switch
        {
            11 => (2, 15),
            13 => (6, 21),
            15 => (5, 25),
            23 => (7, 17),
            29 => (4, 21),
            35 => (3, 21),
            _ => (1, 39),
        };
    }
}
