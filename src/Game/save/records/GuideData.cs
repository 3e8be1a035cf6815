namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The tutorial of the diamond box, and which systems of the game have opened.</summary>
    public sealed partial class GuideData : LocalSaveBase
    {
        public const ushort GAME_SYSTEM_DIAMONDBOX = 1;

        public int mDiamondBox; // the step
        public long mGameSystemMask;

        public void SetIndex(int step)
        {
            if (step != mDiamondBox + 1)
                return;
            mDiamondBox = step;
            remove();
            Refresh();
        }

        /// <summary>Whether a step of the tutorial is next and there is a free draw to show.</summary>
        public bool CheckDiamondBox(SceneObject target, int step)
        {
            if (step != mDiamondBox || step is not (0 or 1)
                || Instance.GetDiamondBoxFreeCount((int)TimeBoxType.BoxChoose_DiamondNormal) < 1)
                return false;
            create_mask(target);
            return true;
        }

        /// <summary>Shows no mask: the badge of the button is enough.</summary>
        public void create_mask(SceneObject target) => remove();

        public void remove()
        {
        }
    }
}
