using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Home;

/// <summary>Portraits and their frames: which ones the player owns, wears or can pay for.</summary>
public static class Heads
{
    public const int PhotoType = 0, FrameType = 1;

    private static HeadData PlayerHeads => Save.RunData.Head;

    extension(Head row)
    {
        public bool IsOwned => Wardrobe.Owns(row.Type == FrameType ? PlayerHeads.HeadBottomList : PlayerHeads.HeadPhotoList, row.ID);

        public bool IsWorn => row.ID == (row.Type == FrameType ? PlayerHeads.UseHeadBottom : PlayerHeads.UseHeadPhoto);

        /// <summary>Whether the player can pay the price.</summary>
        public bool IsMatEnough => row.ConsumeSet.Costs().TrueForAll(Save.IsCovered);

        /// <summary>Shows a portrait by itself, and a frame around the portrait that is worn.</summary>
        public void Show(Image head, Image frame) =>
            Portrait.Show(head, frame, row.Type == FrameType ? PlayerHeads.UseHeadPhoto : row.ID, row.Type == FrameType ? row.ID : -1);
    }

    /// <summary>All portraits or all frames that the player may see, with those that he owns first.</summary>
    public static List<Head> AllOfType(int type) =>
    [
        .. Tables.Head.GetAllBeans()
            .Where(row => row.Type == type && (row.IsOpen != 0 || row.IsOwned || row.IsMatEnough))
            .OrderByDescending(static row => row.IsOwned)
            .ThenBy(static row => row.Sort),
    ];
}
