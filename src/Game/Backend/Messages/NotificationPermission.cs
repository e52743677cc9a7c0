/*
 * Lists the possible permission answers, of which Notifications accepts only Allowed.
 */
namespace Shogi.Game.Backend;

public enum NotificationPermission { NotRequested, Allowed, Denied, DeniedDontAskAgain, RequestPending, NotificationsBlockedForApp }
