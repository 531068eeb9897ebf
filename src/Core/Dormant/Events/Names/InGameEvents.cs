/*
 * Holds the names of the events that show and hide a hint, each with the keys of its arguments.
 */
namespace Spindrift.Dormant;

/// <summary>Events about hints over the playing field.</summary>
public static class InGameEvents
{
    public static class ShowInGameBlob
    {
        public const string name = "InGameBlob.show";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", blobName = "blobName", blobType = "blobType",
                blobControllerType = "controllerType", blobControllerName = "controllerName";
        }
    }

    public static class HideInGameBlob
    {
        public const string name = "InGameBlob.hide";

        public static class Args
        {
            /// <summary>
            /// The same values as for showing. The two controller keys lack the "blob" with which
            /// their constants begin.
            /// </summary>
            public const string lvlTitle = "lvlTitle", blobName = "blobName", blobType = "blobType",
                blobControllerType = "controllerType", blobControllerName = "controllerName";
        }
    }
}
