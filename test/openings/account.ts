/*
 * Builds the rows for the account, settings and agent review screens. Most need only a fixed text,
 * while the rest take guids from the scene so that the screen can look up a seeded record.
 */
import type { Openings, Scene } from './scene';

/**
 * `samples` picks `agent` by the guid that `service` names, so the review rows speak of a matching
 * pair.
 */
export function openings({ forSale, agent, service }: Scene): Openings {
  return {
    otherMobileLogin: ['《用户协议》'],
    register: ['请输入短信验证码'],
    bindingMobile: ['已通过验证'],
    login: ['本机手机号码登录'],
    resetPassword: ['请输入新密码'],
    verificationMobile: ['验证原手机号'],
    bindingNewMobile: ['绑定新手机号'],
    cancelAccount: ['138****8000'],
    cancelAgreement: ['账号内没有任何资产'],
    setting: ['业主周报'],
    customerView: ['林晓雨'],
    customerAvatarEdit: ['头像上传'],
    customerFieldEdit: ['请输入昵称'],
    settingView: ['清除图片缓存'],
    aboutUs: ['版本号：'],
    feedback: ['应用经常闪退'],
    houseViewLog: ['元/平'],
    attentionHouse: ['元/平', { tradeType: 2 }],
    myAgentList: [agent.name],
    agentInvite: ['请输入邀请码', { type: 1 }],
    evaluateAgent: ['形象气质佳', { commentGuid: service.guid }],
    serviceEvaluation: ['点击评价', { agent }],
    agentCommentList: ['购房客户', { accountGuid: agent.accountGuid, score: '4.8' }],
    houseComplaint: ['房源不存在', { guid: forSale.guid, houseNo: forSale.houseNo, tradeType: 2 }],
    personReportList: ['房源编号'],
  };
}
