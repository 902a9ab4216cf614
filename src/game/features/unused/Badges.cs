namespace Orvane.UI;

/// The same badge by its other names.
public class NotiIconAchievement : WaitingBadge;

public class NotiIconDailyReward : WaitingBadge;
